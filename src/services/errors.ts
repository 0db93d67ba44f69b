import { isAxiosError } from 'axios';
import { isPlainObject } from 'es-toolkit';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { UserFacingError } from '@/utils/UserFacingError';
import { ActionTypes } from './ActionTypes';
import { NETWORK_ERROR } from './waiting';

const LOGIN_ENDED = 'Please relogin to app';

/** Why a request has failed, for code that reacts to it: the name of the backend's error, or `noAnswer`. */
export const reasons = {
  noAnswer: 'NoAnswer',
  loginEnded: 'UnauthorizedError',
  tooManyTries: 'TooManyTriesError',
  inviteCode: 'InviteCodeError',
};

export const reasonOf = (failure: unknown): string | undefined => {
  // `backendService.ts` reports a missing reply with this text alone.
  if (failure === NETWORK_ERROR) return reasons.noAnswer;
  if (!isAxiosError<{ error?: { name?: string } }>(failure)) return undefined;
  const { response } = failure;
  // Errors with these statuses come from a proxy. The backend may have carried out the request all the same.
  if (!response || [502, 503, 504].includes(response.status)) return reasons.noAnswer;
  return response.status === 401 ? reasons.loginEnded : response.data?.error?.name;
};

interface HttpFailure {
  request?: { status?: number; responseText?: string };
  response?: { status?: number; data?: unknown; error?: unknown };
}

type Fields = Record<string, unknown> | null | undefined;

const messageOfError = (body: unknown): unknown => ((body as Fields)?.error as Fields)?.message;

const textOf = (failure: unknown): string => {
  const { message } = failure as { message?: unknown };
  // HTTP errors and plain objects are shown by their message alone. `String` would put "AxiosError: " in front.
  const isMessage = typeof message === 'string' && (isPlainObject(failure) || isHttpFailure(failure));
  return isMessage ? message : String(failure);
};

const isHttpFailure = (failure: unknown): failure is HttpFailure => {
  const { request, response } = failure as HttpFailure;
  return Boolean(request ?? response);
};

const serverMessage = (failure: unknown): unknown => {
  if (isPlainObject(failure) && failure.message) return failure.message;
  const { request, response } = failure as HttpFailure;
  if (response) return messageOfError(response.data ? response.data : response);
  if (request?.status === 0) return request.responseText;
  if (!request?.responseText) return '';
  const reply = JSON.parse(request.responseText) as { data?: unknown };
  return messageOfError(reply.data ? reply.data : reply);
};

/** The backend may send a list of messages, or an object. Only the first message is shown, and an object as JSON. */
const shown = (message: unknown): string => {
  const first = Array.isArray(message) ? message[0] : message;
  if (first === undefined || first === null) return '';
  return typeof first === 'object' ? JSON.stringify(first) : String(first);
};

/**
 * Returns the text to show to the user for any failure. It is empty if the failure has none, as for most strings and
 * for all errors of the app itself except `UserFacingError`. The caller then chooses a text.
 */
export const checkForErrors = (failure: unknown): string => {
  if (failure instanceof UserFacingError) return failure.message;
  try {
    if (!failure) return ErrorTexts.somethingWentWrong;
    const text = textOf(failure);
    const { request, response } = failure as HttpFailure;
    const status = request?.status || response?.status;
    console.log('Failure:', text, status ?? '');

    if (text.includes(NETWORK_ERROR)) return text;
    if (text.includes('status code 503')) return 'Server not responding';
    if (text.includes('AUTHORIZATION_REQUIRED') || text.includes('status code 401') || status === 401) {
      return LOGIN_ENDED;
    }
    return shown(serverMessage(failure));
  } catch {
    return ErrorTexts.somethingWentWrong;
  }
};

const fallbacks: Record<string, string> = {
  [ActionTypes.voucher.SHARING_FAILURE]: ErrorTexts.shareVoucherFailure,
  [ActionTypes.addPurchaseSalesVoucherSummary.MERGE_FAILURE]: ErrorTexts.mergeFailure,
  [ActionTypes.voucher.CONVERT_TO_PDF]: ErrorTexts.pdfFailure,
};

/** Like `checkForErrors`, but with a text for the failed action where the failure has none. */
export const genrateErrorMessage = (failure: unknown, actionType: string): string => {
  if (!failure) return '';
  return checkForErrors(failure) || (fallbacks[actionType] ?? '');
};
