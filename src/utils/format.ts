import { upperFirst } from 'es-toolkit';

/** The text cut to the length, its last three characters then being dots. No emoji is cut in two. */
export const trimText = (text: string, length: number): string =>
  text.length <= length ? text : `${text.slice(0, Math.max(length - 3, 0)).replace(/[\uD800-\uDBFF\u200D]+$/, '')}...`;

export const firstCharCapital = (text: string): string => text.replace(/\w/, (first) => first.toUpperCase());

/** Turns a document's name into a file name. */
export const replaceSpaceWithUnderscore = (text: string): string => text.replaceAll(' ', '_');

/**
 * An amount as text with two decimals, without a currency sign. It rounds the number as the machine holds it, so
 * 1.005 shows as "1.00": amounts go through `roundOff` first. What is neither number nor text comes back as it is.
 */
export const convertToCurrency = (value: number | string | null | undefined): string => {
  if (value === null || value === undefined) return '0.00';
  // A typed "-" is no amount yet.
  const amount = typeof value === 'string' ? Number(value) || 0 : value;
  if (typeof amount !== 'number') return amount;
  // A trace of a debit, left over by adding up, is nothing owed and not "-0.00".
  return amount.toFixed(2).replace(/^-0\.00$/, '0.00');
};

/** What an account comes to, with its side: "1234.50 Cr" for -1234.5. */
export const balanceText = (balance: number | string | null | undefined): string =>
  `${convertToCurrency(Math.abs(Number(balance) || 0))} ${Number(balance) < 0 ? 'Cr' : 'Dr'}`;

/** Where a word ends without a blank: "naviMumbai", "B12", "3rd". */
const WORD_END = /\p{Ll}(?=\p{Lu})|[\p{L}\p{M}](?=\p{N})|\p{N}(?=\p{L})/gu;

/** The marks and joiners of Indian scripts belong to their letters. */
const BETWEEN_WORDS = /[^\p{L}\p{M}\p{N}\u200c\u200d]+/u;

/** "sales_person" as "Sales Person". */
export const startCase = (text: string): string =>
  text.replace(WORD_END, '$& ').split(BETWEEN_WORDS).map(upperFirst).join(' ').trim();
