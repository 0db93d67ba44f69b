import { createRequestCounter } from '@/services/latestRequest';
import { requireValue } from '@/services/refusal';
import { type Callbacks, companyTask, type Task } from '@/services/task';

interface ListRequest<Row, Options extends object> {
  ask: (options: Options & { companyId: string }) => Promise<Row[]>;
  /** Types of the actions that are dispatched after success and after failure. */
  success: string;
  failure: string;
  /** Whether `onSuccess` is called before the list is stored in the state. */
  callsBackFirst?: boolean;
}

/** Creates an action that loads one of the company's lists as a whole. */
export const listLoader = <Row, Options extends object = object>({
  ask,
  success,
  failure,
  callsBackFirst = false,
}: ListRequest<Row, Options>): ((options: Options & Callbacks) => Task<Row[]>) => {
  const countRequest = createRequestCounter();
  return ({ onSuccess, onFailure, ...options }) =>
    (dispatch) => {
      const isLatest = countRequest();
      return companyTask({
        ask: async (companyId) => requireValue(await ask({ ...(options as unknown as Options), companyId })),
        done: (rows) => {
          if (callsBackFirst) onSuccess?.();
          if (isLatest()) dispatch({ type: success, payload: rows });
          if (!callsBackFirst) onSuccess?.();
        },
        failed: (message) => {
          onFailure?.(message);
          if (isLatest()) dispatch({ type: failure, payload: { error: message } });
        },
      });
    };
};
