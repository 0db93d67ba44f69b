import { isEqual } from 'es-toolkit';
import { Failure } from '@/utils/Failure';
import { newKey } from './requestKeys';
import { isUnanswered } from './unanswered';

interface Kind<Request, Made> {
  create: (request: Request, key: string) => Promise<Made>;
  /** Makes of the record what the form says now. Without it the backend does so when it is asked to create once more. */
  correct?: (made: Made, request: Request, first: Request) => Promise<Made>;
}

interface Entry<Request, Made> {
  key: string;
  /** What the record may have been made of: all that was sent and not refused. */
  sent: Request[];
  made?: Made;
}

const KEPT_AS_FIRST = 'Already saved as you first entered it. What you have changed since is not saved.';

/**
 * A request that makes one record for a form, however often the form is sent. When an answer gets lost, the record may be
 * there all the same: the backend knows it by the form's key, and what the user has changed since is corrected.
 */
export const createOnce = <Request, Made extends object>({ create, correct }: Kind<Request, Made>) => {
  const entries = new WeakMap<object, Entry<Request, Made>>();

  /** The form has to be named, also where there is none: without it each call makes a record of its own. */
  return async (request: Request, sentForm: object | undefined): Promise<Made> => {
    const form = sentForm ?? {};
    const entry = entries.get(form) ?? { key: newKey(), sent: [] };
    entries.set(form, entry);
    const before = entry.sent;
    entry.sent = [...before, request];
    try {
      const other = before.find((sent) => !isEqual(sent, request));
      if (!entry.made || !correct) entry.made = await create(request, entry.key);
      if (other && correct) {
        if (!('id' in entry.made)) throw new Failure(KEPT_AS_FIRST);
        entry.made = await correct(entry.made, request, other);
      }
      entry.sent = [request];
      return entry.made;
    } catch (failure) {
      if (!isUnanswered(failure)) entry.sent = before;
      throw failure;
    }
  };
};
