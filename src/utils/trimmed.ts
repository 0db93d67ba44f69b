import { isPlainObject, mapValues } from 'es-toolkit';

/** In these fields spaces count: a rate code may use one to separate its prices. */
const asTyped = ['password', 'separator'];

/** Trims all texts in a value, because phone keyboards add a space after a suggested word. */
export const trimmed = <Value>(value: Value): Value => {
  if (typeof value === 'string') return value.trim() as Value;
  if (Array.isArray(value)) return value.map((part) => trimmed(part)) as Value;
  if (!isPlainObject(value)) return value;
  return mapValues(value, (part, name) => (asTyped.includes(String(name)) ? part : trimmed(part))) as Value;
};
