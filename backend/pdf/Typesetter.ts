import type PDFDocument from 'pdfkit';

import { type Face, fileOf } from './faces';
import { toRuns } from './runs';

export interface TextStyle {
  size?: number;
  isBold?: boolean;
  colour?: string;
}

export const BODY = 8.5;
const INK = '#1C2421';

/** Emoji and control characters. The fonts do not have them, so they are left out. */
const pictures = /[\p{So}\p{Extended_Pictographic}\p{Emoji_Modifier}\ufe0f\u20e3](?<![©®™°№])|[\p{Cc}\p{Cs}]/gu;

/** Writes lines of text in any Indian script, or in several. */
export class Typesetter {
  private readonly widths = new Map<string, number>();

  constructor(private readonly document: InstanceType<typeof PDFDocument>) {}

  /** `x` is the left end of the text, `y` its baseline. */
  write(text: string, x: number, y: number, style: TextStyle = {}): void {
    this.document.fillColor(style.colour ?? INK);
    let left = x;
    for (const run of toRuns(clean(text))) {
      this.choose(run.face, style);
      this.document.text(run.text, left, y, { lineBreak: false, baseline: 'alphabetic' });
      left += this.document.widthOfString(run.text);
    }
  }

  widthOf(text: string, style: TextStyle = {}): number {
    const key = `${style.size}${style.isBold} ${text}`;
    const known = this.widths.get(key);
    if (known !== undefined) return known;
    let width = 0;
    for (const run of toRuns(clean(text))) {
      this.choose(run.face, style);
      width += this.document.widthOfString(run.text);
    }
    this.widths.set(key, width);
    return width;
  }

  /** Shortens the text with "…" if it is wider than `width`. */
  cut(text: string, width: number, style?: TextStyle): string {
    if (this.widthOf(text, style) <= width) return text;
    const letters = lettersOf(text);
    const count = countFitting(letters, (kept) => this.widthOf(`${kept}…`, style) <= width);
    return `${letters.slice(0, count).join('')}…`;
  }

  /** Breaks text between words, and within a word only if it is longer than a line. Keeps existing line breaks. */
  wrap(text: string, width: number, style?: TextStyle): string[] {
    return text.split(/\r?\n/).flatMap((paragraph) => this.wrapParagraph(paragraph, width, style));
  }

  private wrapParagraph(text: string, width: number, style?: TextStyle): string[] {
    const lines = [''];
    const fits = (line: string) => this.widthOf(line, style) <= width;
    for (const word of text.split(/\s+/).filter(Boolean)) {
      const joined = lines.at(-1) ? `${lines.at(-1)} ${word}` : word;
      if (fits(joined)) {
        lines[lines.length - 1] = joined;
        continue;
      }
      if (lines.at(-1)) lines.push('');
      if (fits(word)) {
        lines[lines.length - 1] = word;
        continue;
      }
      lines.pop();
      const letters = lettersOf(word);
      while (letters.length) lines.push(letters.splice(0, countFitting(letters, fits) || 1).join(''));
    }
    return lines;
  }

  private choose(face: Face, { size = BODY, isBold = false }: TextStyle): void {
    const name = `${face.name}${isBold ? '-Bold' : ''}`;
    if (!this.registered.has(name)) {
      this.document.registerFont(name, fileOf(face, isBold));
      this.registered.add(name);
    }
    this.document.font(name).fontSize(size);
  }

  private readonly registered = new Set<string>();
}

const segmenter = new Intl.Segmenter('en-IN');

/** Splits text into letters. Each keeps its vowel signs, which must never be separated from it. */
const lettersOf = (text: string) => [...segmenter.segment(text)].map(({ segment }) => segment);

/**
 * How many letters fit, counted from the start. Measuring text is slow, so the step doubles until the letters no longer
 * fit, and is then halved again and again.
 */
const countFitting = (letters: string[], fits: (text: string) => boolean): number => {
  let count = 0;
  const take = (more: number) => {
    const isTaken = count + more <= letters.length && fits(letters.slice(0, count + more).join(''));
    if (isTaken) count += more;
    return isTaken;
  };
  let step = 1;
  while (take(step)) step *= 2;
  while (step > 1) take((step /= 2));
  // The last letter may get narrower when the next one joins it, so one or two more may still fit.
  while (take(2) || take(1));
  return count;
};

const clean = (text: string) => text.replace(/\s/g, ' ').replace(pictures, '');
