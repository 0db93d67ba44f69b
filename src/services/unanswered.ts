import { isAxiosError } from 'axios';

/** A proxy may answer with an error although the backend has done what was asked. */
export const isUnanswered = (failure: unknown): boolean =>
  isAxiosError(failure) && (!failure.response || [502, 503, 504].includes(failure.response.status));

/** Where the answer to a change gets lost, the change may be there all the same: whatever shows it has to look. */
export const lookIfUnanswered =
  (look: () => unknown) =>
  (failure: unknown): never => {
    if (isUnanswered(failure)) look();
    throw failure;
  };
