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

/**
 * For each record, the values that the backend may hold instead of `filledWith`: sent by this form, or stored by
 * another phone.
 */
const knownOf = new WeakMap<object, object[]>();

/** Values from another phone that the backend did not replace. The user has been told, and may send the form again. */
const storedInstead = (failure: unknown): object[] => {
  const reply = isAxiosError<{ error?: { details?: { stored?: object } } }>(failure)
    ? failure.response?.data
    : undefined;
  return compact([reply?.error?.details?.stored]);
};

/**
 * Sends the fields that the user has changed, and those that the form has sent before: the backend may have stored that
 * earlier value although its reply got lost, and the user may have changed the field back since. Refused requests do
 * not count, because they have changed nothing.
 *
 * `replaces` lists the values that this form expects the backend to hold. If it holds another value, another phone has
 * changed the field meanwhile.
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
