import { isEqual } from 'es-toolkit';
import { Failure } from '@/utils/Failure';
import { isUnanswered } from './repeatedRequests';

interface Kind<Request, Made> {
  create: (request: Request) => Promise<Made>;
  /** Makes of the record what the form says now. Kinds that cannot be changed have none. */
  correct?: (made: NonNullable<Made>, request: Request, first: Request) => Promise<Made>;
  /** Looks for what a request has made, where the answer names no record or the record cannot be changed. */
  find?: (request: Request) => Promise<Made | undefined>;
  /** Whether a failed request may have made its record all the same. */
  isUnheard?: (failure: unknown) => boolean;
  /** One of several records of its form. Where another of them fails, the next try finds this one made already. */
  isOneOfSeveral?: boolean;
}

/** Finds the record of a list that has been made of this data. */
export const madeOf =
  <Data extends object>(data: Data) =>
  (record: Partial<Data>): boolean =>
    Object.entries(data).every(([name, value]) => value === undefined || isEqual(record[name as keyof Data], value));

interface Attempt<Request, Made> {
  request: Request;
  made?: Made;
}

export const KEPT_AS_FIRST = 'Already saved as you first entered it. What you have changed since is not saved.';

const refuseChange = () => Promise.reject(new Failure(KEPT_AS_FIRST));

/**
 * A request that makes one record for a form, however often the form is sent. When an answer gets lost, the record may be
 * there all the same: the next try asks for it as it was first sent, then corrects what the user has changed since.
 */
export const createOnce = <Request, Made>({
  create,
  correct = refuseChange,
  find,
  isUnheard = isUnanswered,
  isOneOfSeveral = false,
}: Kind<Request, Made>) => {
  const attempts = new WeakMap<object, Attempt<Request, Made>>();

  const askAgain = (request: Request): Promise<Made | undefined> => {
    if (find) return find(request);
    return create(request).catch((failure: unknown) => {
      if (isUnheard(failure)) throw failure;
      // Refused, so that the first try has made nothing. What is wrong with it may have been corrected since.
      return undefined;
    });
  };

  const finish = async (first: Attempt<Request, Made>, request: Request): Promise<Made | undefined> => {
    first.made ??= await askAgain(first.request);
    if (!first.made || isEqual(first.request, request)) return first.made;
    return correct(first.made, request, first.request);
  };

  /** Without a form each call makes a record of its own. */
  return async (request: Request, form: object = {}): Promise<Made> => {
    const first = attempts.get(form);
    const finished = first && (await finish(first, request));
    if (!finished) attempts.set(form, { request });
    const made =
      finished ??
      (await create(request).catch((failure: unknown) => {
        if (!isUnheard(failure)) attempts.delete(form);
        throw failure;
      }));
    if (isOneOfSeveral) attempts.set(form, { request, made });
    else attempts.delete(form);
    return made;
  };
};
