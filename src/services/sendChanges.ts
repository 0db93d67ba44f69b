import { isAxiosError } from 'axios';
import { compact, omit, pick } from 'es-toolkit';
import { changedFields } from '@/utils/changedFields';
import { isUnanswered } from './unanswered';

/** A form that was filled with a stored record. */
export interface FilledForm<Fields> {
  data: Fields;
  /** The values that the form started with. */
  filledWith?: Partial<Fields>;
  /**
   * Identifies the stored record: the same object until the form is filled again. Needed only where `filledWith` is a
   * new object each time.
   */
  record?: object;
}

/** For each record, the values that its fields may have by now: sent from here, or stored by another phone. */
const knownOf = new WeakMap<object, object[]>();

/** Values from another phone that the backend did not replace. The user has been told, and may send the form again. */
const storedInstead = (failure: unknown): object[] => {
  const reply = isAxiosError<{ error?: { details?: { stored?: object } } }>(failure)
    ? failure.response?.data
    : undefined;
  return compact([reply?.error?.details?.stored]);
};

/**
 * Sends only the fields that the user has changed, and those sent before: the backend may have stored the earlier value
 * although its reply got lost, and the user may have changed the field back since. A refused request has changed
 * nothing.
 *
 * `replaces` lists the values that the changes replace. They show the backend what another phone has changed meanwhile.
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
