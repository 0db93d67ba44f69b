import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** Writes one script. The first that knows a letter takes it. */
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

/** Letters, signs and digits that stand in every script: they belong to the word around them. */
const shared = /[\p{Script=Common}\p{Script=Inherited}]/u;

/** What the script fonts have besides their letters. */
const carriedAlong = /[ \-\u00a0\u200c\u200d\u0964\u0965]/;

export const faceFor = (char: string, before: Face): Face => {
  if (shared.test(char)) {
    const isKnown = carriedAlong.test(char) || /\p{Script=Inherited}/u.test(char);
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
