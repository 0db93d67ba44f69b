import { punctuationForms } from '../src/utils/names';

/** `spellings` returns at most this many. */
const MOST_SPELLINGS = 4;

/**
 * SQL condition: one of the columns contains the searched text, or the text is empty. Other words may stand in between,
 * so that "khan store" finds "Khan Provision Store", and words may be in brackets. Needs the result of `searchPatterns`
 * as the parameter `search`. Its patterns contain both cases of every letter, because SQLite ignores case only for plain
 * Latin letters.
 */
export const matchesSearch = (...columns: string[]): string => {
  // Selects each pattern by its index, which SQLite does once per query. It would read a list of patterns again for
  // each row.
  const patterns = Array.from(
    { length: MOST_SPELLINGS },
    (_, index) => `replace(:search ->> ${index}, ' ', '*[^a-zA-Z0-9]')`,
  );
  const holds = columns.flatMap((column) => patterns.map((pattern) => `${column} GLOB (${pattern})`));
  return `(:search = '[]' OR ${holds.join(' OR ')})`;
};

const isAny = (pattern: string, columns: string[]): string =>
  `EXISTS (SELECT 1 FROM json_each(:search) WHERE ${columns.map((column) => `${column} GLOB ${pattern}`).join(' OR ')})`;

/** SQL condition: one of the columns equals the searched text. */
export const equalsSearch = (...columns: string[]): string => isAny('substr(value, 2, length(value) - 2)', columns);

export const beginsWithSearch = (...columns: string[]): string => isAny('substr(value, 2)', columns);

/**
 * SQL for the start of an ORDER BY: exact matches come first, then rows that begin with the searched text, then those
 * that contain it without other words in between. Empty if there is no text, so that SQLite can read the first rows
 * without sorting all of them.
 */
export const bestFirst = (text: string, ...columns: string[]): string =>
  text &&
  `CASE WHEN ${equalsSearch(...columns)} THEN 0 WHEN ${beginsWithSearch(...columns)} THEN 1
    WHEN ${isAny('value', columns)} THEN 2 ELSE 3 END, `;

const LONGEST = 200;

/** Removes extra spaces. Phone keyboards add one after a suggested word, and users often type another. */
export const trimSpaces = (typed: string): string => typed.trim().replace(/\s+/g, ' ');

export const searchPatterns = (typed: string): string => {
  const text = trimSpaces(typed);
  return JSON.stringify((text ? spellings(text) : []).map((way) => `*${Array.from(way, anyForm).join('')}*`));
};

/** The ways to encode a text in Unicode. Some keyboards type a letter with its mark as one character, others as two. */
export const spellings = (text: string): string[] => {
  const typed = text.slice(0, LONGEST);
  const joined = typed.normalize('NFC');
  return [...new Set([typed, joined, typed.normalize('NFD'), joined.replace(/.[\u093c\u09bc\u0a3c]/g, joinDot)])];
};

/** Indian letters with a dot below, by the pair of characters that NFC turns them into. Keyboards type them as one. */
const dotted = new Map(
  Array.from(
    '\u0958\u0959\u095a\u095b\u095c\u095d\u095e\u095f\u09dc\u09dd\u09df\u0a33\u0a36\u0a59\u0a5a\u0a5b\u0a5e',
    (letter) => [letter.normalize('NFD'), letter],
  ),
);
const joinDot = (pair: string) => dotted.get(pair) ?? pair;

const anyForm = (letter: string): string => {
  const punctuation = punctuationForms.find((forms) => forms.includes(letter));
  if (punctuation) return `[${punctuation}]`;
  const forms = new Set([letter, letter.toLowerCase(), letter.toUpperCase()].filter((form) => [...form].length === 1));
  return forms.size > 1 || '*?['.includes(letter) ? `[${[...forms].join('')}]` : letter;
};
