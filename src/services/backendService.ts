import { withTimeout } from 'es-toolkit';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { NETWORK_ERROR, TIME_LIMIT, waitingSignal } from './waiting';

export const requestType = { POST: 'POST', GET: 'GET', PUT: 'PUT' } as const;

/** Like `fetch`, but with a time limit. If there is no reply, it rejects with a text for the user. */
export const fetchInTime = (url: string, request?: RequestInit): Promise<Response> =>
  withTimeout(() => fetch(url, { ...request, signal: waitingSignal() }), TIME_LIMIT).catch(() =>
    Promise.reject(NETWORK_ERROR),
  );

/**
 * For the few requests that carry the user's token in the URL. The URL is therefore never logged. Rejects with a text
 * for the user.
 */
export const fetchDataFromServer = async <Reply>(
  method: keyof typeof requestType,
  url: string,
  body?: object,
  headers?: object,
): Promise<Reply> => {
  const reply = await fetchInTime(url, {
    method,
    headers: { 'Content-Type': 'application/json', Accept: 'application/json', ...headers },
    body: body && JSON.stringify(body),
  });

  // A web page instead of JSON is the sign-in page of a public Wi-Fi: the request has not reached the backend.
  const content = await reply.json().catch(() => (reply.ok ? Promise.reject(NETWORK_ERROR) : undefined));
  if (!reply.ok || !content || content.error) {
    // The message of a 5xx error is not meant for users.
    throw (reply.status < 500 && content?.error?.message) || ErrorTexts.somethingWentWrong;
  }
  return content;
};
