/** `spellings` returns at most this many. */
const MOST_SPELLINGS = 4;

/**
 * SQL condition: one of the columns contains the searched text, or the text is empty. SQLite ignores case only in plain
 * Latin letters, so the patterns of `searchPatterns`, which are passed as the parameter `search`, contain both cases of
 * every letter.
 */
export const matchesSearch = (...columns: string[]): string => {
  // SQLite extracts single patterns only once, but would read a list of them again for each row.
  const patterns = Array.from({ length: MOST_SPELLINGS }, (_, index) => `:search ->> ${index}`);
  const holds = columns.flatMap((column) => patterns.map((pattern) => `${column} GLOB (${pattern})`));
  return `(:search = '[]' OR ${holds.join(' OR ')})`;
};

const isAny = (pattern: string, columns: string[]): string =>
  `EXISTS (SELECT 1 FROM json_each(:search) WHERE ${columns.map((column) => `${column} GLOB ${pattern}`).join(' OR ')})`;

/** SQL condition: one of the columns equals the searched text. */
export const equalsSearch = (...columns: string[]): string => isAny('substr(value, 2, length(value) - 2)', columns);

export const beginsWithSearch = (...columns: string[]): string => isAny('substr(value, 2)', columns);

/**
 * SQL for the start of an ORDER BY: exact matches come first, then rows that begin with the searched text. Empty
 * without a text, because SQLite would sort all rows instead of reading only the first ones.
 */
export const bestFirst = (text: string, ...columns: string[]): string =>
  text && `CASE WHEN ${equalsSearch(...columns)} THEN 0 WHEN ${beginsWithSearch(...columns)} THEN 1 ELSE 2 END, `;

const LONGEST = 200;

/** Keyboards add a space after a suggested word, and users often type a second one. */
export const trimSpaces = (typed: string): string => typed.trim().replace(/\s+/g, ' ');

export const searchPatterns = (typed: string): string => {
  const text = trimSpaces(typed);
  return JSON.stringify((text ? spellings(text) : []).map((way) => `*${Array.from(way, eitherCase).join('')}*`));
};

/** The ways to write a text in Unicode: keyboards differ in how they combine letters and marks. */
export const spellings = (text: string): string[] => {
  const typed = text.slice(0, LONGEST);
  const joined = typed.normalize('NFC');
  return [...new Set([typed, joined, typed.normalize('NFD'), joined.replace(/.[\u093c\u09bc\u0a3c]/g, joinDot)])];
};

/** Indian letters with a dot below, such as the "ra" of "sari". Keyboards type one character, where NFC has two. */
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
