import { withTimeout } from 'es-toolkit';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { NETWORK_ERROR, TIME_LIMIT, waitingSignal } from './waiting';

export const requestType = { POST: 'POST', GET: 'GET', PUT: 'PUT' } as const;

/** For requests outside the REST clients. Fails with the text for the user when no answer comes. */
export const fetchInTime = (url: string, request?: RequestInit): Promise<Response> =>
  withTimeout(() => fetch(url, { ...request, signal: waitingSignal() }), TIME_LIMIT).catch(() =>
    Promise.reject(NETWORK_ERROR),
  );

/**
 * Plain JSON requests for the few calls that carry the user token in the address, which is therefore never logged.
 * Fails with the text for the user.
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

  // A page in place of an answer is that on which a WLAN asks for a sign-in: what was sent has reached nobody.
  const content = await reply.json().catch(() => (reply.ok ? Promise.reject(NETWORK_ERROR) : undefined));
  if (!reply.ok || !content || content.error) {
    // What a server in trouble says is not for users.
    throw (reply.status < 500 && content?.error?.message) || ErrorTexts.somethingWentWrong;
  }
  return content;
};
