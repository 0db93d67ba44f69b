import { maxBy, sumBy } from 'es-toolkit';
import PDFDocument from 'pdfkit';

import { type OpenedPicture, requirePrintable } from '../pictureSize';
import { toBytes } from './toBytes';
import { BODY, type TextStyle, Typesetter } from './Typesetter';

export interface Line extends TextStyle {
  text: string;
}

/** Lines from top to bottom. Empty ones are left out. */
export type Block = (string | Line)[];

export interface Column {
  title: string;
  width: number;
  alignRight?: boolean;
}

export interface Table {
  columns: Column[];
  /** A cell may have several lines. */
  rows: Block[][];
  /** The sum of the last column up to and including `row`, which is carried over to the next page. */
  sumUpTo?: (row: number) => string;
  foot?: string[];
}

const PAGE = { width: 595, height: 842, margin: 36 };
export const INNER = PAGE.width - 2 * PAGE.margin;
const FOOTER = 22;
const BOTTOM = PAGE.height - PAGE.margin - FOOTER;

export const theme = '#015E54';
export const grey = '#5D6966';
const ruled = '#C9D3D1';
const shade = '#EDF3F2';

const PADDING = 4;
/** The widest column gives up width to others, but keeps at least this much. */
const LEAST_WIDEST = 90;

const toLine = (line: string | Line): Line => (typeof line === 'string' ? { text: line } : line);

/** The line height. Indian scripts need more room above and below than Latin letters. */
const heightOf = ({ size = BODY }: TextStyle) => size * 1.36;

/** An A4 document, written from top to bottom. What does not fit continues on a new page. */
export class Sheet {
  private readonly document;
  private readonly text: Typesetter;
  private y = PAGE.margin;

  /** `running` is shown in the footer of every page. */
  constructor(private readonly running: { title: string; subject: string; date: Date }) {
    this.document = new PDFDocument({
      size: [PAGE.width, PAGE.height],
      margin: 0,
      bufferPages: true,
      // The date of the content instead of the current time, so that the same content gives the same bytes.
      info: { Title: running.title, Creator: 'Pavora', Producer: 'Pavora', CreationDate: running.date },
    });
    this.text = new Typesetter(this.document);
  }

  /** Draws the logo in the top left corner. Returns its width with the gap beside it, or 0 if it cannot be drawn. */
  logo(file: Buffer, side: number): number {
    try {
      // @types/pdfkit lacks `openImage`.
      const document = this.document as typeof this.document & { openImage(file: Buffer): OpenedPicture };
      requirePrintable(document.openImage(file));
      document.image(file, PAGE.margin, this.y, { fit: [side, side] });
      return side + 10;
    } catch {
      // The picture has a format that PDFs do not support, or is too large.
      return 0;
    }
  }

  /** Draws blocks side by side. `from` is the distance from the left margin. */
  blocks(blocks: { lines: Block; from: number; width: number; alignRight?: boolean }[], atLeast = 0): void {
    const set = blocks.map(({ lines, width, ...place }) => ({ ...place, width, lines: this.wrap(lines, width) }));
    const height = Math.max(atLeast, ...set.map(({ lines }) => sumOf(lines)));
    this.makeRoom(Math.min(height, BOTTOM - PAGE.margin));
    for (const { lines, from, width, alignRight } of set) {
      this.draw(lines, PAGE.margin + from, this.y, width, alignRight);
    }
    this.y += height;
  }

  /** Draws text over the whole width. A long text continues on the next page. */
  paragraph(lines: Block): void {
    for (const line of this.wrap(lines, INNER)) {
      this.makeRoom(heightOf(line));
      this.draw([line], PAGE.margin, this.y, INNER);
      this.y += heightOf(line);
    }
  }

  gap(height: number): void {
    this.y += height;
  }

  rule(colour = ruled): void {
    this.document
      .moveTo(PAGE.margin, this.y)
      .lineTo(PAGE.width - PAGE.margin, this.y)
      .lineWidth(0.6)
      .strokeColor(colour)
      .stroke();
  }

  /** Starts a new page if less than this height is left. Returns whether it did. */
  makeRoom(height: number): boolean {
    if (this.y + height <= BOTTOM) return false;
    this.document.addPage();
    this.y = PAGE.margin;
    const { title, subject } = this.running;
    this.paragraph([{ text: `${subject}, ${title} (continued)`, colour: grey, size: 8 }]);
    this.gap(4);
    return true;
  }

  table({ columns: given, rows, sumUpTo, foot }: Table): void {
    const columns = this.fitted(given, foot ? [...rows, foot.map((text) => [{ text, isBold: true }])] : rows);
    const titles = columns.map(({ title }) => [{ text: title, isBold: true, size: 7.5, colour: theme }]);
    const head = () => this.row(columns, titles, { fill: shade });
    const carry = (label: string, row: number) => {
      if (!sumUpTo || row < 0) return;
      const cells = columns.map((): Block => []);
      cells[1] = [{ text: label, colour: grey }];
      cells[columns.length - 1] = [{ text: sumUpTo(row), colour: grey }];
      this.row(columns, cells);
    };
    const carried = sumUpTo ? heightOf({}) + 2 * PADDING : 0;

    this.makeRoom(70);
    head();
    rows.forEach((cells, index) => {
      const height = this.rowHeight(columns, cells);
      const isTall = height > BOTTOM - PAGE.margin - 100;
      if (!isTall && this.y + height + carried > BOTTOM) {
        carry('Carried over', index - 1);
        this.makeRoom(BOTTOM);
        head();
        carry('Brought forward', index - 1);
      }
      if (isTall) this.tallRow(columns, cells, head, carried);
      else this.row(columns, cells);
    });
    if (!foot) return;
    this.makeRoom(20);
    const bold = foot.map((text) => [{ text, isBold: true }]);
    this.row(columns, bold, { fill: shade });
  }

  /** Draws labels and amounts in the right half, the last pair larger, and the lines of `beside` to their left. */
  totals(pairs: [label: string, amount: string][], beside: Block): void {
    const width = 235;
    const lines = this.wrap(beside, INNER - width - 24);
    const rows = pairs.map(([label, amount], index) => {
      const style = index === pairs.length - 1 ? { isBold: true, size: 11, colour: theme } : {};
      const room = width - this.text.widthOf(amount, style) - 4 * PADDING;
      return { label: this.wrap([{ text: label, ...style }], room), amount: { text: amount, ...style } };
    });
    const height = sumBy(rows, ({ label }) => Math.max(14, sumOf(label) + 2)) + 28;
    this.makeRoom(Math.max(height, sumOf(lines)));
    this.draw(lines, PAGE.margin, this.y + 6, INNER - width - 24);
    const left = PAGE.margin + INNER - width;
    let y = this.y + 6;
    rows.forEach(({ label, amount }, index) => {
      const isTotal = index === pairs.length - 1;
      if (isTotal) {
        this.document.rect(left, y + 1, width, 21).fill(shade);
        y += 5;
      }
      this.draw(label, left + PADDING, y, width);
      this.draw([amount], left, y, width - PADDING, true);
      y += isTotal ? 20 : Math.max(14, sumOf(label) + 2);
    });
    this.y = Math.max(y, this.y + 6 + sumOf(lines)) + 4;
  }

  /** Finishes the document and numbers its pages. */
  toBytes(): Buffer {
    const { start, count } = this.document.bufferedPageRange();
    const y = PAGE.height - PAGE.margin - 10;
    for (let page = start; page < start + count; page += 1) {
      this.document.switchToPage(page);
      this.y = y - 4;
      this.rule();
      const style = { size: 7.5, colour: grey };
      this.draw([{ text: `${this.running.subject}, ${this.running.title}`, ...style }], PAGE.margin, y, INNER - 80);
      this.draw([{ text: `Page ${page + 1} of ${count}`, ...style }], PAGE.margin, y, INNER, true);
    }
    return toBytes(this.document);
  }

  private wrap(lines: Block, width: number): Line[] {
    return lines
      .map(toLine)
      .filter(({ text }) => text)
      .flatMap((line) => this.text.wrap(line.text, width, line).map((text) => ({ ...line, text })));
  }

  private draw(lines: Line[], x: number, y: number, width: number, alignRight = false): void {
    let top = y;
    for (const line of lines) {
      const left = alignRight ? x + width - this.text.widthOf(line.text, line) : x;
      this.text.write(line.text, left, top + (line.size ?? BODY) * 1.02, line);
      top += heightOf(line);
    }
  }

  /** Takes width for long amounts from the widest column, because an amount on two lines is easily misread. */
  private fitted(columns: Column[], rows: Block[][]): Column[] {
    const widest = maxBy(columns, ({ width }) => width)!;
    let spare = widest.width - LEAST_WIDEST;
    const fitted = columns.map((column, index) => {
      if (!column.alignRight || column === widest) return column;
      const texts = rows.flatMap((cells) => cells[index]).map(toLine);
      const needed = Math.max(...texts.map((line) => this.text.widthOf(line.text, line))) + 2 * PADDING + 1;
      const more = Math.max(0, needed - column.width);
      if (more > spare) return column;
      spare -= more;
      return { ...column, width: column.width + more };
    });
    return fitted.map((column) => (column === widest ? { ...column, width: spare + LEAST_WIDEST } : column));
  }

  private setRow(columns: Column[], cells: Block[]): Line[][] {
    return cells.map((cell, index) => this.wrap(cell, columns[index].width - 2 * PADDING));
  }

  private rowHeight(columns: Column[], cells: Block[]): number {
    return Math.max(heightOf({}), ...this.setRow(columns, cells).map(sumOf)) + 2 * PADDING;
  }

  private row(columns: Column[], cells: Block[], { fill = '' } = {}): void {
    this.drawRow(columns, this.setRow(columns, cells), fill);
  }

  private drawRow(columns: Column[], cells: Line[][], fill = ''): void {
    const height = Math.max(heightOf({}), ...cells.map(sumOf)) + 2 * PADDING;
    if (fill) this.document.rect(PAGE.margin, this.y, INNER, height).fill(fill);
    let x = PAGE.margin;
    columns.forEach(({ width, alignRight }, index) => {
      this.draw(cells[index], x + PADDING, this.y + PADDING, width - 2 * PADDING, alignRight);
      x += width;
    });
    this.y += height;
    this.rule();
  }

  /** Continues a row that is taller than a page on the next pages. */
  private tallRow(columns: Column[], cells: Block[], head: () => void, below: number): void {
    let rest = this.setRow(columns, cells);
    while (rest.some(({ length }) => length)) {
      const room = BOTTOM - this.y - 2 * PADDING - below;
      if (room < 3 * heightOf({})) {
        this.makeRoom(BOTTOM);
        head();
        continue;
      }
      const counts = rest.map((lines) => {
        let left = room;
        const next = lines.findIndex((line) => (left -= heightOf(line)) < 0);
        return next < 0 ? lines.length : next;
      });
      this.drawRow(
        columns,
        rest.map((lines, index) => lines.slice(0, counts[index])),
      );
      rest = rest.map((lines, index) => lines.slice(counts[index]));
    }
  }
}

const sumOf = (lines: Line[]): number => lines.reduce((sum, line) => sum + heightOf(line), 0);
