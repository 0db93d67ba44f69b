import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { reasonOf, reasons } from './errors';
import { NETWORK_ERROR } from './waiting';

/** The error of a request that got no reply, whatever the reason. */
export const unansweredError = (config?: InternalAxiosRequestConfig): AxiosError =>
  new AxiosError(NETWORK_ERROR, AxiosError.ERR_NETWORK, config, {});

/** True if there was no reply. The backend may have carried out the request all the same. */
export const isUnanswered = (failure: unknown): boolean => reasonOf(failure) === reasons.noAnswer;

/** Runs `reload` if a change got no reply. The backend may have stored it, so the screen has to load the data again. */
export const reloadIfUnanswered =
  (reload: () => unknown) =>
  (failure: unknown): never => {
    if (isUnanswered(failure)) reload();
    throw failure;
  };
