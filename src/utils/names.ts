import { sortBy } from 'es-toolkit';

/** Quotes and dashes that count as the same in names. iPhones type ’ and ” where other phones type ' and ". */
export const punctuationForms = ["'‘’", '"“”', '-–—'];

/** Replaces curly quotes and long dashes with those that every keyboard has. */
export const plainPunctuation = (text: string): string =>
  text.replace(/[‘’“”–—]/g, (sign) => punctuationForms.find((forms) => forms.includes(sign))!.charAt(0));

/**
 * Phone keyboards add spaces after words and capitals at their start: "Red " is the same colour as "red". Some also type
 * a Hindi letter and its dot as one character, others as two.
 */
export const keyOf = (name: string): string =>
  plainPunctuation(name).normalize().trim().replace(/\s+/g, ' ').toLowerCase();

/** Whether two names differ at most in capitals, spaces and the form of quotes. Two empty names are not the same. */
export const isSameName = (one: string | null | undefined, other: string | null | undefined): boolean =>
  keyOf(one ?? '') !== '' && keyOf(one ?? '') === keyOf(other ?? '');

/** Adds the second name in brackets, unless it is the same. */
export const withSecondName = (name: string, second: string | null | undefined): string =>
  second && !isSameName(name, second) ? `${name} (${second})` : name;

/** Whether a name contains all words of a search text. */
export const nameIncludes = (name: string | null | undefined, searchText: string): boolean =>
  keyOf(searchText)
    .split(' ')
    .every((word) => keyOf(name ?? '').includes(word));

const wordsOf = (text: string): string[] => keyOf(text).match(/[\p{L}\p{M}\p{N}]+/gu) ?? [];

/** Whether a text contains each searched word as a whole: "7013" is found in "Saree 7013", not in "Saree 70130". */
export const holdsWords = (text: string, searchText: string): boolean => {
  const words = wordsOf(text);
  return wordsOf(searchText).every((word) => words.includes(word));
};

/**
 * The rows whose name contains the search text. An exact match comes first, followed by names that contain the text as
 * a whole word, because "701" is also the start of ten other designs in a series.
 */
export const findByName = <Row extends { name: string }>(rows: readonly Row[], typed: string): Row[] =>
  sortBy(
    rows.filter(({ name }) => nameIncludes(name, typed)),
    [({ name }) => !isSameName(name, typed), ({ name }) => !holdsWords(name, typed)],
  );
