import { isAxiosError } from 'axios';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from './errors';

/** A reply that arrived but does not hold what was asked for: the server has said no. */
export class Refusal extends Error {}

const INVITE_CODE = /invite code/;

const undecided = [/Network Error/, /^Server not responding$/, /^Too many wrong tries/, INVITE_CODE];

/** Whether a sign-in was refused for the invite code alone. */
export const isAboutInviteCode = (message: string): boolean => INVITE_CODE.test(message);

/**
 * The text for a refused password, OTP or GSTIN: `refusal`, whatever the server says. Some failures do not tell that it
 * was wrong, and are told as what they are: no answer, too many wrong tries, an unknown invite code. A plain text comes
 * from `fetchDataFromServer` and is for the user already.
 */
export const refusalText = (failure: unknown, refusal: string): string => {
  if (failure instanceof Refusal) return refusal;
  if (typeof failure === 'string') return failure;
  const message = checkForErrors(failure);
  if (undecided.some((sign) => sign.test(message))) return message;
  return isFromServer(failure) ? refusal : ErrorTexts.somethingWentWrong;
};

/** A server in trouble has not looked at the password. */
const isFromServer = (failure: unknown): boolean =>
  isAxiosError(failure) && failure.response !== undefined && failure.response.status < 500;

/** The reply, if there is any. A request that was answered with nothing has failed. */
export const present = <Reply>(reply: Reply): NonNullable<Reply> => {
  if (!reply) throw new Refusal();
  return reply;
};
