import { omitBy } from 'es-toolkit';

/** Removes undefined fields, which would overwrite the default lists and discounts of a draft. */
export const omitUndefined = <Fields extends object>(record: Fields): Fields =>
  omitBy(record as Record<string, unknown>, (value) => value === undefined) as Fields;
