import { omitBy } from 'es-toolkit';

/** The record without its undefined fields: laid over a draft, they would wipe its default lists and discounts. */
export const withoutAbsent = <Fields extends object>(record: Fields): Fields =>
  omitBy(record as Record<string, unknown>, (value) => value === undefined) as Fields;
