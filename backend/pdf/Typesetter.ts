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

/** Pictures in a text, with what belongs to them: no font of letters has them. */
const pictures = /[\p{So}\p{Extended_Pictographic}\p{Emoji_Modifier}\ufe0f\u20e3](?<![©®™°№])|[\p{Cc}\p{Cs}]/gu;

/** Writes lines of text in any Indian script, or in several. */
export class Typesetter {
  private readonly widths = new Map<string, number>();

  constructor(private readonly document: InstanceType<typeof PDFDocument>) {}

  /** `x` is where the line begins, `y` the line that its letters stand on. */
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

  /** The text, or as much of its beginning as the width holds. */
  cut(text: string, width: number, style?: TextStyle): string {
    if (this.widthOf(text, style) <= width) return text;
    const letters = lettersOf(text);
    const count = countFitting(letters, (kept) => this.widthOf(`${kept}…`, style) <= width);
    return `${letters.slice(0, count).join('')}…`;
  }

  /** Breaks a text between words, and words that are too long for a line within. Its own line ends stay. */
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

/** Each with its signs, from which nothing may part it. */
const lettersOf = (text: string) => [...segmenter.segment(text)].map(({ segment }) => segment);

/**
 * How many letters fit, from the first on. To set a line takes long, so that few are tried: twice as many each time until
 * they are too many, then half as many more.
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
  // A letter at the end may be wider than where it joins the next one.
  while (take(2) || take(1));
  return count;
};

const clean = (text: string) => text.replace(/\s/g, ' ').replace(pictures, '');
