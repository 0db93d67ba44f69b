import { upperFirst } from 'es-toolkit';
import { round } from './roundOff';

/** Cuts a longer text to this length, with "..." at its end. Never cuts an emoji in two. */
export const trimText = (text: string, length: number): string =>
  text.length <= length ? text : `${text.slice(0, Math.max(length - 3, 0)).replace(/[\uD800-\uDBFF\u200D]+$/, '')}...`;

export const firstCharCapital = (text: string): string => text.replace(/\w/, (first) => first.toUpperCase());

/** Turns a document's name into a file name. */
export const replaceSpaceWithUnderscore = (text: string): string => text.replaceAll(' ', '_');

/**
 * An amount with two decimals and without a currency sign. It rounds the number as the computer stores it, so that
 * 1.005 becomes "1.00": pass amounts through `roundOff` first. Anything but a number or text is returned as it is.
 */
export const convertToCurrency = (value: number | string | null | undefined): string => {
  if (value === null || value === undefined) return '0.00';
  // A "-" alone counts as 0: the user is still typing the amount.
  const amount = typeof value === 'string' ? Number(value) || 0 : value;
  if (typeof amount !== 'number') return amount;
  // Adding up amounts may leave a tiny negative remainder, which must not appear as "-0.00".
  return amount.toFixed(2).replace(/^-0\.00$/, '0.00');
};

/** A quantity with two decimals, or with all that it has: a steel bar of 4.74 kg is 0.00474 ton. */
export const quantityText = (quantity: number | null | undefined): string => {
  const exact = round(Number(quantity ?? 0), 6);
  const text = convertToCurrency(exact);
  return Number(text) === exact ? text : String(exact);
};

/** The balance of an account with its side: "1234.50 Cr" for -1234.5. */
export const balanceText = (balance: number | string | null | undefined): string =>
  `${convertToCurrency(Math.abs(Number(balance) || 0))} ${Number(balance) < 0 ? 'Cr' : 'Dr'}`;

/** Where a word ends without a space: "naviMumbai", "B12", "3rd". */
const WORD_END = /\p{Ll}(?=\p{Lu})|[\p{L}\p{M}](?=\p{N})|\p{N}(?=\p{L})/gu;

/** Everything between two words. Vowel signs and joiners of Indian scripts are parts of a word. */
const BETWEEN_WORDS = /[^\p{L}\p{M}\p{N}\u200c\u200d]+/u;

/** Turns "sales_person" into "Sales Person". */
export const startCase = (text: string): string =>
  text.replace(WORD_END, '$& ').split(BETWEEN_WORDS).map(upperFirst).join(' ').trim();
