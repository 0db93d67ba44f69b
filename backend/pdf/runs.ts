import bidiFactory from 'bidi-js';

import { type Face, faceFor, latin } from './faces';

/** Neighbouring letters with the same font and direction, which are drawn together. */
export interface Run {
  text: string;
  face: Face;
}

const bidi = bidiFactory();

/** Each word of a right-to-left script gets its own run, as the words within a run are placed from left to right. */
const endsWord = ({ text, level }: { text: string; level: number }) => level % 2 === 1 && text.endsWith(' ');

/** The runs of a line, from left to right. */
export const toRuns = (text: string): Run[] => {
  // Most texts are plain Latin, and therefore a single run.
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
  // The fonts reverse the letters of right-to-left scripts, but not the brackets and spaces between them.
  return runs.map(({ text: written, face, level }) => ({
    text: level % 2 && face === latin ? mirror(written) : written,
    face,
  }));
};

/** Reverses each sequence of runs whose bidi level is at least `level`. */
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
