import { isEqual, pickBy } from 'es-toolkit';

/**
 * What has been changed in a form since it was filled with a stored record. Only that is sent, so that nothing undoes
 * what another phone has changed meanwhile.
 */
export const changedFields = <Fields extends Record<string, unknown>>(
  fields: Fields,
  filledWith: Partial<Fields>,
): Partial<Fields> => pickBy(fields, (value, name) => !isEqual(value, filledWith[name as keyof Fields]));
