import { isAxiosError } from 'axios';
import { compact, omit, pick } from 'es-toolkit';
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

/** What the fields of a record may hold by now, as they were sent or as another phone has put it. */
const knownOf = new WeakMap<object, object[]>();

/** What another phone has put into fields that the change was to replace. Whoever has read so may send it again. */
const storedInstead = (failure: unknown): object[] => {
  const reply = isAxiosError<{ error?: { details?: { stored?: object } } }>(failure)
    ? failure.response?.data
    : undefined;
  return compact([reply?.error?.details?.stored]);
};

/**
 * Sends of a form what has been changed, and what was sent before: the answer to that may have got lost, and who has then
 * put a field back must not find the other text stored. What was refused has changed nothing.
 *
 * `replaces` tells what the changes take the place of. From it the backend knows what another phone has changed meanwhile.
 */
export const sendChanges = async <Fields extends object, Reply>(
  { data, filledWith = {}, record = filledWith }: FilledForm<Fields>,
  send: (changes: Partial<Fields>, replaces: object[]) => Promise<Reply>,
): Promise<Reply> => {
  const known = knownOf.get(record) ?? [];
  const before = known.flatMap(Object.keys);
  const changes = changedFields(data, omit(filledWith as Record<string, unknown>, before) as Partial<Fields>);
  const replaces = [filledWith, ...known].map((fields) => pick(fields, Object.keys(changes) as never[]));
  knownOf.set(record, [...known, changes]);
  try {
    return await send(changes, replaces);
  } catch (failure) {
    if (!isUnanswered(failure)) knownOf.set(record, [...known, ...storedInstead(failure)]);
    throw failure;
  }
};
