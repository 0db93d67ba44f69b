import { sum } from 'es-toolkit';

/** Two digits for the state, the holder's PAN or, for offices that deduct tax, their TAN, and three characters more. */
const HOLDER = /\d{2}[A-Z]{4}[A-Z\d]\d{4}[A-Z][1-9A-Z][1-9A-KZ][A-Z\d]/;

/** Embassies, UN bodies and foreign traders have a GSTIN of another form, which contains their country. */
const FOREIGN = /\d{4}[A-Z]{3}\d{5}(?:UN|ON|NR|OS)[A-Z\d]/;

/** The pattern of GSTINs of all kinds, as the source of regular expressions. */
export const GSTIN_FORM = `(?:${HOLDER.source}|${FOREIGN.source})`;

const BASE = 36;

/** Every second character counts twice, digit by digit, and the last one makes the sum a multiple of 36. */
const checkCharacter = (gstin: string): string => {
  const products = [...gstin.slice(0, -1)].map((character, index) => parseInt(character, BASE) * (1 + (index % 2)));
  const rest = sum(products.map((product) => Math.floor(product / BASE) + (product % BASE))) % BASE;
  return ((BASE - rest) % BASE).toString(BASE).toUpperCase();
};

/** Whether the GSTIN has a valid form and the right check character, which reveals most typing errors. */
export const isGstin = (text: string): boolean =>
  new RegExp(`^${GSTIN_FORM}$`).test(text) && text.at(-1) === checkCharacter(text);

/** The PAN within a GSTIN; not every kind has one. */
export const panOf = (gstin: string): string => /^\d{2}([A-Z]{5}\d{4}[A-Z])/.exec(gstin)?.[1] ?? '';
