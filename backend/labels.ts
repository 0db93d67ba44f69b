import JsBarcode from 'jsbarcode';
import PDFDocument from 'pdfkit';

import { toBytes } from './pdf/toBytes';
import { Typesetter } from './pdf/Typesetter';

/** Lengths in millimetres. */
interface LabelSheet {
  name: string;
  template: string;
  page: [width: number, height: number];
  label: [width: number, height: number];
  columns: number;
  rows: number;
  /** Where the first label begins. */
  start: [left: number, top: number];
  /** Distance between the left edges of neighbouring labels. */
  step: number;
}

const A4: [number, number] = [210, 297];

/** Sheets and rolls that stationers sell. */
export const labelSheets: LabelSheet[] = [
  {
    name: '65 labels on A4, 38 x 21 mm',
    template: 'A4-65',
    page: A4,
    label: [38.1, 21.2],
    columns: 5,
    rows: 13,
    start: [4.7, 10.7],
    step: 40.6,
  },
  {
    name: '40 labels on A4, 46 x 25 mm',
    template: 'A4-40',
    page: A4,
    label: [45.7, 25.4],
    columns: 4,
    rows: 10,
    start: [9.7, 21.5],
    step: 48.3,
  },
  {
    name: '24 labels on A4, 64 x 34 mm',
    template: 'A4-24',
    page: A4,
    label: [63.5, 33.9],
    columns: 3,
    rows: 8,
    start: [7.2, 12.9],
    step: 66,
  },
  {
    name: 'Roll of a label printer, 50 x 25 mm',
    template: 'ROLL-50x25',
    page: [50, 25],
    label: [50, 25],
    columns: 1,
    rows: 1,
    start: [0, 0],
    step: 0,
  },
];

export interface Label {
  title: string;
  /** Printed below the title. May be empty. */
  description: string;
  barcode: string;
  /** Printed below the number of the barcode. */
  codes: string;
}

const points = (millimetres: number) => (millimetres / 25.4) * 72;

/** Draws the labels row by row, on as many pages as they need. */
export const drawLabels = ({ page, label, columns, rows, start, step }: LabelSheet, labels: Label[]): Buffer => {
  const document = new PDFDocument({
    size: [points(page[0]), points(page[1])],
    margin: 0,
    autoFirstPage: false,
    // With a fixed date, the same labels always give the same file, which is then stored only once.
    info: { Title: 'Labels', Creator: 'Pavora', Producer: 'Pavora', CreationDate: new Date(0) },
  });
  const text = new Typesetter(document);
  const [width, height] = label.map(points);
  labels.forEach((each, index) => {
    const place = index % (columns * rows);
    if (!place) document.addPage();
    const x = points(start[0] + (place % columns) * step);
    const y = points(start[1]) + Math.floor(place / columns) * height;
    drawLabel(document, text, each, { x, y, width, height });
  });
  return toBytes(document);
};

/** Scanners need this much white space on both sides of a barcode. The unit is the width of its narrowest bar. */
const QUIET_ZONE = 10;

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

const drawLabel = (document: PDFKit.PDFDocument, text: Typesetter, label: Label, { x, y, width, height }: Box) => {
  const size = Math.min(8, height / 9);
  const margin = points(1.5);
  const centred = (line: string, baseline: number, isBold = false) => {
    const style = { size, isBold };
    const fitting = text.cut(line, width - 2 * margin, style);
    text.write(fitting, x + (width - text.widthOf(fitting, style)) / 2, baseline, style);
  };
  centred(label.title, y + margin + size, true);
  const described = label.description ? size * 1.2 : 0;
  if (described) centred(label.description, y + margin + size + described);
  centred(label.barcode, y + height - margin - size * 1.5);
  centred(label.codes, y + height - margin - size * 0.3);

  const bars = barsOf(label.barcode);
  const bar = Math.min(width / (bars.length + 2 * QUIET_ZONE), points(0.5));
  const left = x + (width - bars.length * bar) / 2;
  const top = y + margin + size * 1.6 + described;
  const tall = height - 2 * margin - size * 4.4 - described;
  for (const { index, 0: run } of bars.matchAll(/1+/g)) {
    document.rect(left + index * bar, top, run.length * bar, tall);
  }
  document.fill('#000000');
};

/** The Code 128 barcode as a text: 1 for black, 0 for white. */
const barsOf = (code: string): string => {
  const drawn: { encodings?: { data: string }[] } = {};
  JsBarcode(drawn, code, { format: 'CODE128' });
  return drawn.encodings!.map(({ data }) => data).join('');
};
