import { validationRules } from '@/utils/validation';

export interface InputFilter {
  /** Takes amounts only. */
  currency?: boolean;
  /** Takes digits only; `currency` goes before it. */
  onlyNumbers?: boolean;
  /** Takes of these only texts that pass. It is asked for an empty text too. */
  accepts?: (text: string) => boolean;
}

/** An amount may begin with its point: were the point refused, the 50 paise of ".50" would become 50 rupees. */
const completeAmount = (text: string, { currency }: InputFilter) =>
  currency ? text.replace(/^[+-]?(?=\.)/, '$&0') : text;

const GROUPED = /^[+-]?\s*(?:\d+|\d{1,3}(?:[,\s]\d{2,3})*[,\s]\d{3})?(?:\.\d*)?$/;

/** The number in a text as bills, sheets and messages write it, such as "₹ 1,50,000" or "Rs. 500/-". */
const copiedNumber = (text: string): string | undefined => {
  const bare = text.replace(/₹|rs\.?|inr|\/-/gi, '').trim();
  return /\d/.test(bare) && GROUPED.test(bare) ? bare.replace(/[,\s]/g, '') : undefined;
};

/**
 * Why a field does not take a text, typed or pasted; nothing when it does. The answer comes in the same step as the
 * keystroke: a later one would throw the caret to the end of the field.
 */
export const refusalOf = (text: string, { currency, onlyNumbers, accepts }: InputFilter): string | undefined => {
  if (accepts && !accepts(text)) return `Not a valid text: ${text}`;
  if (text === '') return undefined;
  if (currency)
    return validationRules.currency.validation.test(text) ? undefined : `Not a valid currency type: ${text}`;
  if (onlyNumbers && !validationRules.onlyNumbers.validation.test(text)) return `Not a valid number type: ${text}`;
  return undefined;
};

/** What a field makes of a text, typed or pasted; nothing when it does not take it. */
export const takenText = (text: string, filter: InputFilter): string | undefined =>
  [text, copiedNumber(text)]
    .flatMap((read) => (read === undefined ? [] : completeAmount(read, filter)))
    .find((read) => refusalOf(read, filter) === undefined);

/** Whether more has come into the text than one key brings. */
export const isPasted = (text: string, former: string): boolean => {
  let kept = 0;
  while (kept < text.length && text[kept] === former[kept]) kept += 1;
  return !former.endsWith(text.slice(kept + 1));
};
