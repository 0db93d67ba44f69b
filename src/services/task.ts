import { checkForErrors } from './errors';
import { localStorageHelper, StorageKeys } from './localStorage';
import { type ResetScope, sinceLastReset } from './resets';

/** What a screen hands to a task to hear how it ended. Exactly one of the two is called, once. */
export interface Callbacks<Result = void> {
  onSuccess?: (result: Result) => void;
  onFailure?: (message: string) => void;
}

/** What a form hands to the task that creates its record: see `createOnce`. */
export interface FormCallbacks<Result = void> extends Callbacks<Result> {
  form?: object;
}

interface Story<Reply> {
  done: (reply: Reply) => void;
  failed?: (message: string) => void;
  /** Turns the failure into the text for the user; `checkForErrors` unless the task has texts of its own. */
  explain?: (failure: unknown) => string;
}

interface UserStory<Reply> extends Story<Reply> {
  ask: () => Promise<Reply>;
}

interface CompanyStory<Reply> extends Story<Reply> {
  ask: (companyId: string) => Promise<Reply>;
}

/** Asks for something of the signed-in user. A reply that comes after the sign-out is dropped. */
export const userTask = <Reply>(story: UserStory<Reply>): Promise<void> => run('user', story);

/** Asks for something of the open company. A reply that comes after another company was opened is dropped. */
export const companyTask = <Reply>({ ask, ...story }: CompanyStory<Reply>): Promise<void> =>
  run('company', { ...story, ask: async () => ask(await selectedCompanyId()) });

export const selectedCompanyId = async (): Promise<string> =>
  (await localStorageHelper.getItemFromStorage(StorageKeys.SELECTED_COMPANY_ID)) ?? '';

export const signedInUserId = async (): Promise<string> =>
  (await localStorageHelper.getItemFromStorage(StorageKeys.USER_ID)) ?? '';

const run = async <Reply>(
  scope: ResetScope,
  { ask, done, failed, explain = checkForErrors }: UserStory<Reply>,
): Promise<void> => {
  const isCurrent = sinceLastReset(scope);
  let reply: Reply;
  try {
    reply = await ask();
  } catch (failure) {
    const message = explain(failure);
    if (isCurrent()) failed?.(message);
    return;
  }
  // Outside the try: a fault in what follows a success must not be told as a failed request.
  if (isCurrent()) done(reply);
};
