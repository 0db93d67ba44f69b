import { isEqual, pickBy } from 'es-toolkit';

/** An address is one thing: half of this one and half of another phone's would be neither. */
const address = ['address', 'pincode', 'city', 'state', 'country'];

/**
 * What has been changed in a form since it was filled with a stored record. Only that is sent, so that nothing undoes
 * what another phone has changed meanwhile.
 */
export const changedFields = <Fields extends object>(
  fields: Fields,
  filledWith: Partial<Fields> = {},
): Partial<Fields> => {
  const isChanged = (name: string) => !isEqual(fields[name as keyof Fields], filledWith[name as keyof Fields]);
  const hasNewAddress = address.some(isChanged);
  return pickBy(fields, (_value, name) => isChanged(String(name)) || (hasNewAddress && address.includes(String(name))));
};
