import { omit } from 'es-toolkit';
import { changedFields } from '@/utils/changedFields';
import { isUnanswered } from './unanswered';

/** A form that was filled with a stored record. */
export interface FilledForm<Fields> {
  data: Fields;
  /** What it began with. */
  filledWith?: Partial<Fields>;
  /** The same object until the form knows anew what is stored; `filledWith`, unless that is made for each sending. */
  record?: object;
}

/** Names of fields that may be stored as they were sent. */
const sentOf = new WeakMap<object, string[]>();

/**
 * Sends of a form what has been changed, and what was sent before: the answer to that may have got lost, and who has then
 * put a field back must not find the other text stored. What was refused has changed nothing.
 */
export const sendChanges = async <Fields extends object, Reply>(
  { data, filledWith = {}, record = filledWith }: FilledForm<Fields>,
  send: (changes: Partial<Fields>) => Promise<Reply>,
): Promise<Reply> => {
  const before = sentOf.get(record) ?? [];
  const changes = changedFields(data, omit(filledWith as Record<string, unknown>, before) as Partial<Fields>);
  sentOf.set(record, Object.keys(changes));
  try {
    return await send(changes);
  } catch (failure) {
    if (!isUnanswered(failure)) sentOf.set(record, before);
    throw failure;
  }
};
