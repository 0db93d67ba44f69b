import { isAxiosError } from 'axios';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from './errors';

/** A reply that arrived but does not hold what was asked for: the server has said no. */
export class Refusal extends Error {}

const undecided = [/Network Error/, /^Server not responding$/, /^Too many wrong tries/, /invite code/];

/**
 * The text for an attempt with a password or an OTP. Whatever words the server found for its no, the user reads
 * `refusal`. But the password may be right when no server answered, when it came after too many wrong ones, or with an
 * invite code that nobody has: that is told as what it is.
 */
export const refusalText = (failure: unknown, refusal: string): string => {
  if (failure instanceof Refusal) return refusal;
  const message = typeof failure === 'string' ? failure : checkForErrors(failure);
  if (undecided.some((sign) => sign.test(message))) return message;
  return isFromServer(failure) ? refusal : ErrorTexts.somethingWentWrong;
};

/**
 * The plain request service fails with the server's words, the HTTP clients with the reply. A server in trouble has
 * not looked at the password.
 */
const isFromServer = (failure: unknown): boolean =>
  typeof failure === 'string'
    ? failure !== ErrorTexts.somethingWentWrong
    : isAxiosError(failure) && failure.response !== undefined && failure.response.status < 500;

/** The reply, if there is any. A request that was answered with nothing has failed. */
export const present = <Reply>(reply: Reply): NonNullable<Reply> => {
  if (!reply) throw new Refusal();
  return reply;
};
