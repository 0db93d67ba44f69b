import { isPlainObject, mapValues } from 'es-toolkit';

/** In these a blank at the end is meant: the one in a rate code may be all that parts its prices. */
const asTyped = ['password', 'separator'];

/** The same with all its texts less the blanks at their ends: keyboards add one after a suggested word. */
export const trimmed = <Value>(value: Value): Value => {
  if (typeof value === 'string') return value.trim() as Value;
  if (Array.isArray(value)) return value.map((part) => trimmed(part)) as Value;
  if (!isPlainObject(value)) return value;
  return mapValues(value, (part, name) => (asTyped.includes(String(name)) ? part : trimmed(part))) as Value;
};
