import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { reasonOf, reasons } from './errors';
import { NETWORK_ERROR } from './waiting';

/** What a request fails with that nobody has answered, for whatever reason. */
export const unansweredRequest = (config?: InternalAxiosRequestConfig): AxiosError =>
  new AxiosError(NETWORK_ERROR, AxiosError.ERR_NETWORK, config, {});

/** Whether what was asked may have been done all the same. */
export const isUnanswered = (failure: unknown): boolean => reasonOf(failure) === reasons.noAnswer;

/** Where the answer to a change gets lost, the change may be there all the same: whatever shows it has to look. */
export const lookIfUnanswered =
  (look: () => unknown) =>
  (failure: unknown): never => {
    if (isUnanswered(failure)) look();
    throw failure;
  };
