import { sortBy } from 'es-toolkit';

/** Keyboards add a blank after a suggested word and capitals as they please: "Red " is no other colour than "red". */
const keyOf = (name: string) => name.trim().replace(/\s+/g, ' ').toLowerCase();

/** Whether two names mean the same to whoever reads them. Two empty ones do not: nothing has been named. */
export const isSameName = (one: string | null | undefined, other: string | null | undefined): boolean =>
  keyOf(one ?? '') !== '' && keyOf(one ?? '') === keyOf(other ?? '');

/** A name with the second one behind it, unless that says nothing new. */
export const withSecondName = (name: string, second: string | null | undefined): string =>
  second && !isSameName(name, second) ? `${name} (${second})` : name;

/** Whether a name contains what somebody has typed to find it. */
export const nameIncludes = (name: string | null | undefined, searchText: string): boolean =>
  keyOf(name ?? '').includes(keyOf(searchText));

const wordsOf = (text: string): string[] => keyOf(text).match(/[\p{L}\p{M}\p{N}]+/gu) ?? [];

/** Whether a text has each of the searched words by itself: "7013" stands so in "Saree 7013", not in "Saree 70130". */
export const holdsWords = (text: string, searchText: string): boolean => {
  const words = wordsOf(text);
  return wordsOf(searchText).every((word) => words.includes(word));
};

/**
 * The rows whose name contains what has been typed to find one. What bears that very name comes first, then what has it as
 * a word by itself: in a series of designs "701" stands at the start of ten others.
 */
export const findByName = <Row extends { name: string }>(rows: readonly Row[], typed: string): Row[] =>
  sortBy(
    rows.filter(({ name }) => nameIncludes(name, typed)),
    [({ name }) => !isSameName(name, typed), ({ name }) => !holdsWords(name, typed)],
  );
