import { withDecimals } from './money';
import { PAGE, Pdf, wrap } from './pdf';

interface Column {
  title: string;
  width: number;
  isAmount?: boolean;
}

export interface Table {
  columns: Column[];
  rows: string[][];
}

const RIGHT = PAGE.width - PAGE.margin;
const MIDDLE = PAGE.width / 2;
const LINE = 13;

/** Writes from top to bottom and goes on on a new page. */
export class Sheet {
  readonly pdf = new Pdf();
  private y = PAGE.margin;

  /** Two blocks side by side, each under its first line. */
  blocks(left: string[], right: string[]): void {
    const columns = [left, right].map((texts) =>
      texts.filter(Boolean).flatMap((text, index) => {
        const style = index ? {} : { isBold: true, size: 12 };
        return wrap(text, MIDDLE - PAGE.margin - 20, style).map((line) => ({ line, style }));
      }),
    );
    columns.forEach((lines, side) => {
      lines.forEach(({ line, style }, index) => {
        this.pdf.text(line, side ? MIDDLE : PAGE.margin, this.y + LINE * (index + 1), style);
      });
    });
    this.y += LINE * (Math.max(...columns.map(({ length }) => length)) + 1);
    this.rule();
  }

  table({ columns, rows }: Table): void {
    const head = () => {
      this.row(
        columns,
        columns.map(({ title }) => [title]),
        true,
      );
      this.rule();
    };
    this.y += 5;
    this.makeRoom(3);
    head();
    for (const row of rows) {
      const cells = row.map((text, index) => wrap(text, columns[index].width - 8));
      if (this.makeRoom(Math.max(...cells.map(({ length }) => length)))) head();
      this.row(columns, cells);
    }
    this.rule();
  }

  totals(totals: [string, number][]): void {
    this.makeRoom(totals.length);
    totals.forEach(([label, rupees], index) => {
      const style = { isBold: index === totals.length - 1 };
      this.y += LINE;
      this.pdf.text(label, MIDDLE + 60, this.y, style);
      this.pdf.text(`${style.isBold ? 'Rs. ' : ''}${withDecimals(rupees)}`, RIGHT, this.y, {
        ...style,
        alignRight: true,
      });
    });
    this.y += LINE;
  }

  paragraph(text: string): void {
    for (const line of wrap(text, RIGHT - PAGE.margin)) {
      this.makeRoom(1);
      this.y += LINE;
      this.pdf.text(line, PAGE.margin, this.y);
    }
  }

  private row(columns: Column[], cells: string[][], isBold = false): void {
    let x = PAGE.margin;
    columns.forEach(({ width, isAmount = false }, index) => {
      const start = isAmount ? x + width : x;
      cells[index].forEach((line, row) => {
        this.pdf.text(line, start, this.y + LINE * (row + 1), { isBold, alignRight: isAmount });
      });
      x += width;
    });
    this.y += LINE * Math.max(...cells.map(({ length }) => length));
  }

  private rule(): void {
    this.y += 5;
    this.pdf.line(this.y);
    this.y += 3;
  }

  /** Answers whether the given number of lines asked for a new page. */
  private makeRoom(lines: number): boolean {
    if (this.y + LINE * (lines + 1) <= PAGE.height - PAGE.margin) return false;
    this.pdf.addPage();
    this.y = PAGE.margin;
    return true;
  }
}
