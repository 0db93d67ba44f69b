import { checkForErrors, reasonOf } from './errors';
import { localStorageHelper, StorageKeys } from './localStorage';
import { type ResetScope, sinceLastReset } from './resets';
import type { AppTask } from './state';

/** What a screen hands to a task to hear how it ended. Exactly one of the two is called, once. */
export interface Callbacks<Result = void> {
  onSuccess?: (result: Result) => void;
  onFailure?: (message: string) => void;
}

/** What a form hands to the task that creates its record: see `createOnce`. */
export interface FormCallbacks<Result = void> extends Callbacks<Result> {
  form?: object;
}

/**
 * How a task has ended, for whoever awaits it. The failure is the text for the user; it is empty where the user or the
 * company has gone meanwhile, as nobody is left to be told. The reason is for the app: see `reasons`.
 */
export type Outcome<Reply = unknown> =
  { reply: Reply; failure?: undefined; reason?: undefined } | { reply?: undefined; failure: string; reason?: string };

/** What asks the backend for something and tells how that has ended. */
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

/** Asks for something of the signed-in user. A reply that comes after the sign-out is dropped. */
export const userTask = <Reply>(options: UserTaskOptions<Reply>): Promise<Outcome<Reply>> => run('user', options);

/** Asks for something of the open company. A reply that comes after another company was opened is dropped. */
export const companyTask = <Reply>({ ask, ...options }: CompanyTaskOptions<Reply>): Promise<Outcome<Reply>> =>
  run('company', { ...options, ask: async () => ask(await selectedCompanyId()) });

export const selectedCompanyId = async (): Promise<string> =>
  (await localStorageHelper.getItemFromStorage(StorageKeys.SELECTED_COMPANY_ID)) ?? '';

export const signedInUserId = async (): Promise<string> =>
  (await localStorageHelper.getItemFromStorage(StorageKeys.USER_ID)) ?? '';

/** Several tasks as one. It fails as the first of them that has failed. */
export const together = async (tasks: Promise<Outcome>[]): Promise<Outcome> => {
  const outcomes = await Promise.all(tasks);
  return outcomes.find(({ failure }) => failure !== undefined) ?? { reply: undefined };
};

const run = async <Reply>(
  scope: ResetScope,
  { ask, done, failed, explain = checkForErrors }: UserTaskOptions<Reply>,
): Promise<Outcome<Reply>> => {
  const isCurrent = sinceLastReset(scope);
  let reply: Reply;
  try {
    reply = await ask();
  } catch (failure) {
    const message = explain(failure);
    if (!isCurrent()) return { failure: '' };
    failed?.(message);
    return { failure: message, reason: reasonOf(failure) };
  }
  // Outside the try: a fault in what follows a success must not be told as a failed request.
  if (!isCurrent()) return { failure: '' };
  done?.(reply);
  return { reply };
};
