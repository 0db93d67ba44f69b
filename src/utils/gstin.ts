import { sum } from 'es-toolkit';

/**
 * An ordinary GSTIN: two digits for the state, ten characters for its holder, and three more. The holder's ten are a
 * PAN or, for offices that deduct tax, a TAN.
 */
const HOLDER = /\d{2}[A-Z]{4}[A-Z\d]\d{4}[A-Z][1-9A-Z][1-9A-KZ][A-Z\d]/;

/** The GSTIN of embassies, UN bodies and foreign traders has another form. */
const FOREIGN = /\d{4}[A-Z]{3}\d{5}(?:UN|ON|NR|OS)[A-Z\d]/;

/** The source text of a regular expression that matches GSTINs of all kinds. */
export const GSTIN_FORM = `(?:${HOLDER.source}|${FOREIGN.source})`;

const BASE = 36;

/**
 * Calculates the last character of a GSTIN from the others. Each character is a digit in base 36. Every second value is
 * doubled, the digits of the results are added up, and the last character makes the sum a multiple of 36.
 */
const checkCharacter = (gstin: string): string => {
  const products = [...gstin.slice(0, -1)].map((character, index) => parseInt(character, BASE) * (1 + (index % 2)));
  const rest = sum(products.map((product) => Math.floor(product / BASE) + (product % BASE))) % BASE;
  return ((BASE - rest) % BASE).toString(BASE).toUpperCase();
};

/** Whether the GSTIN has a valid form and the right check character, which reveals most typing errors. */
export const isGstin = (text: string): boolean =>
  new RegExp(`^${GSTIN_FORM}$`).test(text) && text.at(-1) === checkCharacter(text);

/** The PAN that the GSTIN contains, or an empty text, because not every kind contains one. */
export const panOf = (gstin: string): string => /^\d{2}([A-Z]{5}\d{4}[A-Z])/.exec(gstin)?.[1] ?? '';
