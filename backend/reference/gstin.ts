import { sum } from 'es-toolkit';

const FORM = /^\d{2}[A-Z]{5}\d{4}[A-Z][1-9A-Z]Z[\dA-Z]$/;
const BASE = 36;

/** Every second character counts twice, digit by digit, and the last one makes the sum a multiple of 36. */
const checkCharacter = (gstin: string): string => {
  const products = [...gstin.slice(0, -1)].map((character, index) => parseInt(character, BASE) * (1 + (index % 2)));
  const rest = sum(products.map((product) => Math.floor(product / BASE) + (product % BASE))) % BASE;
  return ((BASE - rest) % BASE).toString(BASE).toUpperCase();
};

/** Whether the number could have been given out: a slip of the pen shows in its last character. */
export const isGstin = (text: string): boolean => FORM.test(text) && text.at(-1) === checkCharacter(text);
