/** More ways of writing a text than `spellings` knows there are not. */
const MOST_SPELLINGS = 4;

/**
 * SQL for "one of the columns holds the searched text". The database ignores capitals in plain Latin letters only, so the
 * patterns of `searchPatterns` name both forms of every letter. They travel as the parameter `search`. Every text holds
 * the empty one.
 */
export const holdsSearch = (...columns: string[]): string => {
  // Taken out one by one they are read once. As a list they would be read again for each row.
  const patterns = Array.from({ length: MOST_SPELLINGS }, (_, index) => `:search ->> ${index}`);
  const holds = columns.flatMap((column) => patterns.map((pattern) => `${column} GLOB (${pattern})`));
  return `(:search = '[]' OR ${holds.join(' OR ')})`;
};

const isAny = (pattern: string, columns: string[]): string =>
  `EXISTS (SELECT 1 FROM json_each(:search) WHERE ${columns.map((column) => `${column} GLOB ${pattern}`).join(' OR ')})`;

/** SQL for "one of the columns is the searched text, from end to end". */
export const equalsSearch = (...columns: string[]): string => isAny('substr(value, 2, length(value) - 2)', columns);

export const beginsWithSearch = (...columns: string[]): string => isAny('substr(value, 2)', columns);

/**
 * SQL that stands before the order of a list: what equals the searched text comes first, then what begins with it. No
 * text, no word of it: the database would sort all rows instead of reading the first ones.
 */
export const bestFirst = (text: string, ...columns: string[]): string =>
  text && `CASE WHEN ${equalsSearch(...columns)} THEN 0 WHEN ${beginsWithSearch(...columns)} THEN 1 ELSE 2 END, `;

const LONGEST = 200;

/** Keyboards add a blank after a word that they have suggested, and thumbs a second one. */
export const soughtText = (typed: string): string => typed.trim().replace(/\s+/g, ' ');

export const searchPatterns = (typed: string): string => {
  const text = soughtText(typed);
  return JSON.stringify((text ? spellings(text) : []).map((way) => `*${Array.from(way, eitherCase).join('')}*`));
};

/** A text may have been typed on a keyboard that joins letters and marks in another way than this one. */
export const spellings = (text: string): string[] => {
  const typed = text.slice(0, LONGEST);
  const joined = typed.normalize('NFC');
  return [...new Set([typed, joined, typed.normalize('NFD'), joined.replace(/.[\u093c\u09bc\u0a3c]/g, joinDot)])];
};

/** Indian letters with a dot below, such as the "ra" of "sari". Keyboards write them as one, Unicode keeps them apart. */
const dotted = new Map(
  Array.from(
    '\u0958\u0959\u095a\u095b\u095c\u095d\u095e\u095f\u09dc\u09dd\u09df\u0a33\u0a36\u0a59\u0a5a\u0a5b\u0a5e',
    (letter) => [letter.normalize('NFD'), letter],
  ),
);
const joinDot = (pair: string) => dotted.get(pair) ?? pair;

const eitherCase = (letter: string): string => {
  const forms = new Set([letter, letter.toLowerCase(), letter.toUpperCase()].filter((form) => [...form].length === 1));
  return forms.size > 1 || '*?['.includes(letter) ? `[${[...forms].join('')}]` : letter;
};
