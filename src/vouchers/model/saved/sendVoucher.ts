import { isAxiosError } from 'axios';
import { checkForErrors } from '@/services/errors';
import { present } from '@/services/refusal';
import type { Action, AppTask } from '@/services/state';
import { companyTask } from '@/services/task';
import type { ServerVoucher } from '../types';
import { reloadVoucherLists } from './voucherListActions';

/** How the task that saves a voucher of any type tells its end. */
export interface SavingCallbacks {
  /** The screen gives the same with every attempt, so that a voucher whose reply got lost is not created twice. */
  payloadId?: string;
  callback?: () => void;
  failureCallback?: (message: string) => void;
}

export interface Sending extends SavingCallbacks {
  /** Throws what the draft still lacks. */
  request: (companyId: string) => Promise<ServerVoucher>;
  /** What the state has to know of the saved voucher. */
  toAction?: (saved: ServerVoucher) => Action | undefined;
  /** For a failure that has nothing to tell. */
  failureText: string;
}

/** A draft that cannot be sent yet says itself what it lacks; a refused one is explained by the server. */
const explainWith =
  (fallback: string) =>
  (failure: unknown): string =>
    checkForErrors(failure) || (failure instanceof Error && !isAxiosError(failure) && failure.message) || fallback;

/** Creates or updates a voucher, then loads the lists that show it. */
export const sendVoucher =
  ({ request, toAction, failureText, callback, failureCallback }: Sending): AppTask<Promise<void>> =>
  (dispatch) =>
    companyTask({
      ask: async (companyId) => present(await request(companyId)),
      done: (saved) => {
        const action = toAction?.(saved);
        if (action) dispatch(action);
        dispatch(reloadVoucherLists());
        callback?.();
      },
      failed: failureCallback,
      explain: explainWith(failureText),
    });
