import { isEqual, pickBy } from 'es-toolkit';

/**
 * Fields that are always sent together. Otherwise changes from two phones could mix, and half of one address end up
 * with half of another.
 */
const wholes = [
  ['address', 'pincode', 'city', 'state', 'country'],
  // Values are matched to their attributes by position.
  ['itemAttributes', 'attributeConfig'],
  // A quantity means nothing without its unit: two dozen are not two pieces.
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
