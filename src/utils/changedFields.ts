import { isEqual, pickBy } from 'es-toolkit';

/** Fields that are only sent together: half of this address and half of another phone's would make a wrong one. */
const wholes = [
  ['address', 'pincode', 'city', 'state', 'country'],
  // Values are matched to their attributes by position.
  ['itemAttributes', 'attributeConfig'],
  // Two dozen are not two pieces.
  ['openingStock', 'unit'],
];

/**
 * The fields that the user has changed since the form was filled with a stored record. Only these are sent, so that
 * changes from other phones are not undone.
 */
export const changedFields = <Fields extends object>(
  fields: Fields,
  filledWith: Partial<Fields> = {},
): Partial<Fields> => {
  const isChanged = (name: string) => !isEqual(fields[name as keyof Fields], filledWith[name as keyof Fields]);
  const changed = [...Object.keys(fields).filter(isChanged), ...wholes.filter((names) => names.some(isChanged)).flat()];
  return pickBy(fields, (_value, name) => changed.includes(String(name)));
};
