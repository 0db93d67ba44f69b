import { isEqual } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import { UserFacingError } from '@/utils/UserFacingError';
import { newKey } from './requestKeys';
import { isUnanswered } from './unanswered';

interface Kind<Request, Made> {
  create: (request: Request, key: string) => Promise<Made>;
  /**
   * Updates the record with the form's current values. Absent where the backend does this itself when `create` is
   * repeated.
   */
  correct?: (made: Made, request: Request, first: Request) => Promise<Made>;
}

interface Entry<Request, Made> {
  key: string;
  /** The requests that the record may have been created from: all that were sent and not refused. */
  sent: Request[];
  made?: Made;
}

const KEPT_AS_FIRST = 'Already saved as you first entered it. What you have changed since is not saved.';

const leaveWarnings = new WeakMap<object, string>();

/**
 * What to tell the user before this form closes, if the backend has or may have its record although saving has failed.
 * Otherwise undefined.
 */
export const leaveWarningOf = (form: object): string | undefined => leaveWarnings.get(form);

/**
 * Returns a function that creates only one record for a form, however often the user sends it. If a reply gets lost,
 * the backend may have created the record all the same. It then recognises the form's key, and `correct` sends what the
 * user has changed since.
 */
export const createOnce = <Request, Made extends object>({ create, correct }: Kind<Request, Made>) => {
  const entries = new WeakMap<object, Entry<Request, Made>>();

  /** Callers must pass `sentForm`, even if it is undefined: without a form, each call creates a record of its own. */
  const send = async (request: Request, sentForm: object | undefined): Promise<Made> => {
    const form = sentForm ?? {};
    const entry = entries.get(form) ?? { key: newKey(), sent: [] };
    entries.set(form, entry);
    const before = entry.sent;
    entry.sent = [...before, request];
    try {
      const other = before.find((sent) => !isEqual(sent, request));
      if (!entry.made || !correct) entry.made = await create(request, entry.key);
      if (other && correct) {
        if (!('id' in entry.made)) throw new UserFacingError(KEPT_AS_FIRST);
        entry.made = await correct(entry.made, request, other);
      }
      entry.sent = [request];
      leaveWarnings.delete(form);
      return entry.made;
    } catch (failure) {
      if (isUnanswered(failure)) leaveWarnings.set(form, AppStrings.leaveUnansweredText);
      else {
        entry.sent = before;
        // The record has been created. Only its correction was refused.
        if (correct && entry.made) leaveWarnings.set(form, AppStrings.leaveUncorrectedText);
      }
      throw failure;
    }
  };

  /** Makes the form's next request create another record. */
  const forget = (form: object) => entries.delete(form);

  return Object.assign(send, { forget });
};
