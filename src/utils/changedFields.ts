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

const sentBefore = new WeakMap<object, string[]>();

/**
 * What a form has to send of its fields: what has been changed, and what it has sent before. The answer to that may have
 * got lost, and who has then put a field back must not find the other text stored. `record` is the same object until the
 * form knows anew what is stored.
 */
export const changesToSend = <Fields extends object>(
  fields: Fields,
  filledWith: Partial<Fields> = {},
  record: object = filledWith,
): Partial<Fields> => {
  const sent = sentBefore.get(record) ?? [];
  const known = pickBy(filledWith, (_value, name) => !sent.includes(String(name))) as Partial<Fields>;
  const changes = changedFields(fields, known);
  sentBefore.set(record, Object.keys(changes));
  return changes;
};
