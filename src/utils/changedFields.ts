import { isEqual, pickBy } from 'es-toolkit';

/** Each is one thing: half of this address and half of another phone's would be neither. */
const wholes = [
  ['address', 'pincode', 'city', 'state', 'country'],
  // Values are known by their place among the attributes.
  ['itemAttributes', 'attributeConfig'],
  // Two dozens are no two pieces.
  ['openingStock', 'unit'],
];

/**
 * What has been changed in a form since it was filled with a stored record. Only that is sent, so that nothing undoes
 * what another phone has changed meanwhile.
 */
export const changedFields = <Fields extends object>(
  fields: Fields,
  filledWith: Partial<Fields> = {},
): Partial<Fields> => {
  const isChanged = (name: string) => !isEqual(fields[name as keyof Fields], filledWith[name as keyof Fields]);
  const changed = [...Object.keys(fields).filter(isChanged), ...wholes.filter((names) => names.some(isChanged)).flat()];
  return pickBy(fields, (_value, name) => changed.includes(String(name)));
};
