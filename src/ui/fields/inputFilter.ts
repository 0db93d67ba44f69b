import { toMobileNumber } from '@/utils/mobileNumber';
import { validatePhoneNumber, validationRules } from '@/utils/validation';

export interface InputFilter {
  /** Accepts only amounts. */
  currency?: boolean;
  /** The amount may be negative, so the keyboard needs a minus sign. */
  signed?: boolean;
  /** Accepts only digits. Ignored if `currency` is set. */
  onlyNumbers?: boolean;
  /** Reduces a copied mobile number, such as "+91 98200-12345", to its ten digits. Refuses nothing. */
  mobileNumber?: boolean;
  /** An additional check. It is also called for an empty text. */
  accepts?: (text: string) => boolean;
}

/** Adds a 0 before a leading point. If the point were refused, ".50" would become 50 rupees instead of 50 paise. */
const completeAmount = (text: string, { currency }: InputFilter) =>
  currency ? text.replace(/^[+-]?(?=\.)/, '$&0') : text;

const GROUPED = /^[+-]?\s*(?:\d+|\d{1,3}(?:[,\s]\d{2,3})*[,\s]\d{3})?(?:\.\d*)?$/;

/** Reads a number as it is written in bills, spreadsheets and messages, such as "₹ 1,50,000" or "Rs. 500/-". */
const copiedNumber = (text: string): string | undefined => {
  const bare = text.replace(/₹|rs\.?|inr|\/-/gi, '').trim();
  return /\d/.test(bare) && GROUPED.test(bare) ? bare.replace(/[,\s]/g, '') : undefined;
};

/**
 * An unfinished number stays as typed, because a shorter text would move the caret while a digit is being corrected.
 * Digits alone stay too: a number that begins with 91 may have twelve of them during a correction.
 */
const copiedMobileNumber = (text: string): string => {
  const number = toMobileNumber(text);
  return /\D/.test(text) && validatePhoneNumber(number) ? number : text;
};

/**
 * Returns why a field refuses a typed or pasted text, or undefined if it accepts the text. It must stay synchronous,
 * because restoring the text any later would move the caret to the end of the field.
 */
export const refusalOf = (text: string, { currency, onlyNumbers, accepts }: InputFilter): string | undefined => {
  if (accepts && !accepts(text)) return `Not a valid text: ${text}`;
  if (text === '') return undefined;
  if (currency)
    return validationRules.currency.validation.test(text) ? undefined : `Not a valid currency type: ${text}`;
  if (onlyNumbers && !validationRules.onlyNumbers.validation.test(text)) return `Not a valid number type: ${text}`;
  return undefined;
};

/**
 * Returns what a field stores for a typed or pasted text, such as "150000" for "₹ 1,50,000". Undefined if the field
 * refuses the text.
 */
export const acceptedText = (text: string, filter: InputFilter): string | undefined => {
  // Samsung's keyboard has the point and the minus on one key. A second press replaces the point by a minus, but only
  // if the field has left the point as it was.
  if (filter.signed && text === '.') return text;
  return [filter.mobileNumber ? copiedMobileNumber(text) : text, copiedNumber(text)]
    .flatMap((read) => (read === undefined ? [] : completeAmount(read, filter)))
    .find((read) => refusalOf(read, filter) === undefined);
};

/** Whether more than one character was added at once, which typing cannot do. */
export const isPasted = (text: string, former: string): boolean => {
  let kept = 0;
  while (kept < text.length && text[kept] === former[kept]) kept += 1;
  return !former.endsWith(text.slice(kept + 1));
};
