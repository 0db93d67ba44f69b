import bidiFactory from 'bidi-js';

import { type Face, faceFor, latin } from './faces';

/** Letters of one script and one direction, which are shaped together. */
export interface Run {
  text: string;
  face: Face;
}

const bidi = bidiFactory();

/** Words that are read from the right get a run each: the font sets a run from the left, word by word. */
const endsWord = ({ text, level }: { text: string; level: number }) => level % 2 === 1 && text.endsWith(' ');

/** The runs of a line, from left to right. */
export const toRuns = (text: string): Run[] => {
  // Nearly every text: it has one direction and one face.
  if (/^[\x20-\x7e\u20b9]*$/.test(text)) return text ? [{ text, face: latin }] : [];

  const { levels } = bidi.getEmbeddingLevels(text);
  const runs: (Run & { level: number })[] = [];
  let index = 0;
  for (const char of text) {
    const level = levels[index];
    index += char.length;
    const last = runs.at(-1);
    const face = faceFor(char, last?.face ?? latin);
    if (last?.face === face && last.level === level && !endsWord(last)) last.text += char;
    else runs.push({ text: char, face, level });
  }
  for (let level = Math.max(...runs.map((run) => run.level)); level > 0; level -= 1) reverseAbove(runs, level);
  // The font turns the letters of right-to-left scripts itself; brackets and blanks between them are turned here.
  return runs.map(({ text: written, face, level }) => ({
    text: level % 2 && face === latin ? mirror(written) : written,
    face,
  }));
};

/** Turns round each stretch of runs that lies as deep as `level` or deeper. */
const reverseAbove = (runs: { level: number }[], level: number): void => {
  for (let start = 0; start < runs.length; start += 1) {
    let end = start;
    while (end < runs.length && runs[end].level >= level) end += 1;
    if (end > start) {
      runs.splice(start, end - start, ...runs.slice(start, end).reverse());
      start = end;
    }
  }
};

const mirror = (text: string) =>
  [...text]
    .reverse()
    .map((char) => bidi.getMirroredCharacter(char) ?? char)
    .join('');
