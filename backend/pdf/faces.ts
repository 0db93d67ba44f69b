import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** The font of one script. A letter is drawn in the first face whose `letters` match it. */
interface Face {
  name: string;
  letters: RegExp;
  folder: string;
}

const noto = (script: string): Face => ({
  name: `NotoSans${script}`,
  letters: new RegExp(`\\p{Script_Extensions=${script}}`, 'u'),
  folder: join(__dirname, '../fonts'),
});

export const latin: Face = { name: 'Roboto', letters: /./u, folder: join(__dirname, '../../assets/fonts') };

const indian = [
  'Devanagari',
  'Gujarati',
  'Tamil',
  'Telugu',
  'Kannada',
  'Malayalam',
  'Bengali',
  'Gurmukhi',
  'Oriya',
  'Arabic',
].map(noto);

/** Digits, punctuation and signs that all scripts share. They keep the font of the preceding text if it has them. */
const shared = /[\p{Script=Common}\p{Script=Inherited}]/u;

/** Shared characters that the fonts of all scripts contain. */
const inEveryFont = /[ \-\u00a0\u200c\u200d\u0964\u0965]/;

export const faceFor = (char: string, before: Face): Face => {
  if (shared.test(char)) {
    const isKnown = inEveryFont.test(char) || /\p{Script=Inherited}/u.test(char);
    return before !== latin && (isKnown || before.letters.test(char)) ? before : latin;
  }
  return indian.find(({ letters }) => letters.test(char)) ?? latin;
};

const files = new Map<string, Buffer>();

export const fileOf = ({ name, folder }: Face, isBold: boolean): Buffer => {
  const path = join(folder, `${name}-${isBold ? 'Bold' : 'Regular'}.ttf`);
  if (!files.has(path)) files.set(path, readFileSync(path));
  return files.get(path)!;
};

export type { Face };
