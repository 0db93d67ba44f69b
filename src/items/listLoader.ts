import { countRequests } from '@/services/latestRequest';
import { present } from '@/services/refusal';
import { type Callbacks, companyTask, type Task } from '@/services/task';

interface ListRequest<Row, Options extends object> {
  ask: (options: Options & { companyId: string }) => Promise<Row[]>;
  /** The types of the actions that tell the state how it went. */
  success: string;
  failure: string;
  /** Whether the caller hears of the new list before the state holds it. */
  tellsFirst?: boolean;
}

/** Makes a member that loads a whole list of the company's. */
export const listLoader = <Row, Options extends object = object>({
  ask,
  success,
  failure,
  tellsFirst = false,
}: ListRequest<Row, Options>): ((options: Options & Callbacks) => Task<Row[]>) => {
  const countRequest = countRequests();
  return ({ onSuccess, onFailure, ...options }) =>
    (dispatch) => {
      const isLatest = countRequest();
      return companyTask({
        ask: async (companyId) => present(await ask({ ...(options as unknown as Options), companyId })),
        done: (rows) => {
          if (tellsFirst) onSuccess?.();
          if (isLatest()) dispatch({ type: success, payload: rows });
          if (!tellsFirst) onSuccess?.();
        },
        failed: (message) => {
          onFailure?.(message);
          if (isLatest()) dispatch({ type: failure, payload: { error: message } });
        },
      });
    };
};
