import { checkForErrors, reasonOf } from './errors';
import { localStorageHelper, StorageKeys } from './localStorage';
import { createResetCheck, type ResetScope } from './resets';
import type { AppTask } from './state';

/** When the task ends, one of the two is called. Neither is called if the user or the company has changed meanwhile. */
export interface Callbacks<Result = void> {
  onSuccess?: (result: Result) => void;
  onFailure?: (message: string) => void;
}

/** Passed by a form to the task that creates its record: see `createOnce`. */
export interface FormCallbacks<Result = void> extends Callbacks<Result> {
  form?: object;
}

/**
 * How a task has ended, for the caller that awaits it. `failure` is the text for the user; it is empty if the user or
 * the company has changed meanwhile, as nobody is left to read it. `reason` is for code: see `reasons`.
 */
export type Outcome<Reply = unknown> =
  { reply: Reply; failure?: undefined; reason?: undefined } | { reply?: undefined; failure: string; reason?: string };

/** A request to the backend that returns its outcome. */
export type Task<Reply = unknown> = AppTask<Promise<Outcome<Reply>>>;

interface TaskOptions<Reply> {
  done?: (reply: Reply) => void;
  failed?: (message: string) => void;
  /** Turns the failure into the text for the user; `checkForErrors` unless the task has texts of its own. */
  explain?: (failure: unknown) => string;
}

interface UserTaskOptions<Reply> extends TaskOptions<Reply> {
  ask: () => Promise<Reply>;
}

interface CompanyTaskOptions<Reply> extends TaskOptions<Reply> {
  ask: (companyId: string) => Promise<Reply>;
}

/** Runs a request for the signed-in user. A reply that arrives after the sign-out is dropped. */
export const userTask = <Reply>(options: UserTaskOptions<Reply>): Promise<Outcome<Reply>> => run('user', options);

/** Runs a request for the open company. A reply that arrives after another company has been opened is dropped. */
export const companyTask = <Reply>({ ask, ...options }: CompanyTaskOptions<Reply>): Promise<Outcome<Reply>> =>
  run('company', { ...options, ask: async () => ask(await selectedCompanyId()) });

export const selectedCompanyId = async (): Promise<string> =>
  (await localStorageHelper.getItemFromStorage(StorageKeys.SELECTED_COMPANY_ID)) ?? '';

export const signedInUserId = async (): Promise<string> =>
  (await localStorageHelper.getItemFromStorage(StorageKeys.USER_ID)) ?? '';

/** Joins several tasks into one outcome: the first failure in the list, or success. */
export const together = async (tasks: Promise<Outcome>[]): Promise<Outcome> => {
  const outcomes = await Promise.all(tasks);
  return outcomes.find(({ failure }) => failure !== undefined) ?? { reply: undefined };
};

const run = async <Reply>(
  scope: ResetScope,
  { ask, done, failed, explain = checkForErrors }: UserTaskOptions<Reply>,
): Promise<Outcome<Reply>> => {
  const isCurrent = createResetCheck(scope);
  let reply: Reply;
  try {
    reply = await ask();
  } catch (failure) {
    const message = explain(failure);
    if (!isCurrent()) return { failure: '' };
    failed?.(message);
    return { failure: message, reason: reasonOf(failure) };
  }
  // Outside the `try`, so that an error thrown by `done` is not reported as a failed request.
  if (!isCurrent()) return { failure: '' };
  done?.(reply);
  return { reply };
};
