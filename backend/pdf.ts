interface TextStyle {
  size?: number;
  isBold?: boolean;
  /** The text ends at `x` instead of beginning there. */
  alignRight?: boolean;
}

export const PAGE = { width: 595, height: 842, margin: 40 };

/** Widths of the characters from the blank to "~", in thousandths of the size. */
const widths = {
  regular: [
    278, 278, 355, 556, 556, 889, 667, 191, 333, 333, 389, 584, 278, 333, 278, 278, 556, 556, 556, 556, 556, 556, 556,
    556, 556, 556, 278, 278, 584, 584, 584, 556, 1015, 667, 667, 722, 722, 667, 611, 778, 722, 278, 500, 667, 556, 833,
    722, 778, 667, 778, 722, 667, 611, 722, 667, 944, 667, 667, 611, 278, 278, 278, 469, 556, 333, 556, 556, 500, 556,
    556, 278, 556, 556, 222, 222, 500, 222, 833, 556, 556, 556, 556, 333, 500, 278, 556, 500, 722, 500, 500, 500, 334,
    260, 334, 584,
  ],
  bold: [
    278, 333, 474, 556, 556, 889, 722, 238, 333, 333, 389, 584, 278, 333, 278, 278, 556, 556, 556, 556, 556, 556, 556,
    556, 556, 556, 333, 333, 584, 584, 584, 611, 975, 722, 722, 722, 722, 667, 611, 778, 722, 278, 556, 722, 611, 833,
    722, 778, 667, 778, 722, 667, 611, 722, 667, 944, 667, 667, 611, 333, 278, 333, 584, 556, 333, 556, 611, 556, 611,
    556, 333, 611, 611, 278, 278, 556, 278, 889, 611, 611, 611, 611, 389, 556, 333, 611, 556, 778, 556, 556, 500, 389,
    280, 389, 584,
  ],
};
const OTHER_WIDTH = 556;

/** The fonts that every reader has know Latin letters only, and no rupee sign. */
const toLatin = (text: string): string =>
  text
    .replace(/₹\s*/g, 'Rs. ')
    .replace(/[‘’]/g, "'")
    .replace(/[“”]/g, '"')
    .replace(/[–—]/g, '-')
    .replace(/\s/g, ' ')
    .replace(/[^\x20-\x7e\xa1-\xff]/gu, '?');

const widthOf = (text: string, { size = 9, isBold = false }: TextStyle = {}): number => {
  const ofFont = isBold ? widths.bold : widths.regular;
  const thousandths = [...toLatin(text)].reduce(
    (sum, char) => sum + (ofFont[char.charCodeAt(0) - 32] ?? OTHER_WIDTH),
    0,
  );
  return (thousandths * size) / 1000;
};

/** Breaks a text between words, and words that are too long for a line within. */
export const wrap = (text: string, width: number, style?: TextStyle): string[] => {
  const lines = [''];
  const fits = (line: string) => widthOf(line, style) <= width;
  for (const word of text.split(/\s+/).filter(Boolean)) {
    const joined = lines.at(-1) ? `${lines.at(-1)} ${word}` : word;
    if (fits(joined)) {
      lines[lines.length - 1] = joined;
      continue;
    }
    if (lines.at(-1)) lines.push('');
    for (const char of word) {
      if (!fits(lines.at(-1) + char)) lines.push('');
      lines[lines.length - 1] += char;
    }
  }
  return lines;
};

/** A document of A4 pages with text and lines. Points are counted from the top left corner. */
export class Pdf {
  private readonly pages: string[][] = [[]];

  addPage(): void {
    this.pages.push([]);
  }

  text(text: string, x: number, y: number, style: TextStyle = {}): void {
    const { size = 9, isBold = false, alignRight = false } = style;
    const left = alignRight ? x - widthOf(text, style) : x;
    const escaped = toLatin(text).replace(/[\\()]/g, '\\$&');
    this.draw(`BT /${isBold ? 'F2' : 'F1'} ${size} Tf ${at(left, y)} Td (${escaped}) Tj ET`);
  }

  line(y: number, from = PAGE.margin, to = PAGE.width - PAGE.margin): void {
    this.draw(`0.5 w 0.7 G ${at(from, y)} m ${at(to, y)} l S`);
  }

  /** The same content gives the same bytes. */
  toBytes(): Buffer {
    const firstPage = 5;
    const kids = this.pages.map((_, index) => `${firstPage + 2 * index} 0 R`).join(' ');
    const font = (name: string) => `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
    const objects = [
      '<< /Type /Catalog /Pages 2 0 R >>',
      `<< /Type /Pages /Kids [${kids}] /Count ${this.pages.length} >>`,
      font('Helvetica'),
      font('Helvetica-Bold'),
      ...this.pages.flatMap((commands, index) => {
        const content = commands.join('\n');
        return [
          `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${PAGE.width} ${PAGE.height}] ` +
            `/Resources << /Font << /F1 3 0 R /F2 4 0 R >> >> /Contents ${firstPage + 2 * index + 1} 0 R >>`,
          `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
        ];
      }),
    ];

    let file = '%PDF-1.4\n';
    const offsets = objects.map((object, index) => {
      const offset = file.length;
      file += `${index + 1} 0 obj\n${object}\nendobj\n`;
      return `${String(offset).padStart(10, '0')} 00000 n \n`;
    });
    const table = file.length;
    file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join('')}`;
    file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`;
    return Buffer.from(file, 'latin1');
  }

  private draw(command: string): void {
    this.pages.at(-1)!.push(command);
  }
}

const at = (x: number, y: number) => `${x.toFixed(2)} ${(PAGE.height - y).toFixed(2)}`;
