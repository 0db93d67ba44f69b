import { isAxiosError } from 'axios';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors, reasonOf, reasons } from './errors';

/** A reply that arrived but does not hold what was asked for: the server has said no. */
export class Refusal extends Error {}

const undecided = [reasons.noAnswer, reasons.tooManyTries, reasons.inviteCode];

/**
 * The text for a refused password, OTP or GSTIN: `refusal`, whatever the server says. Some failures do not tell that it
 * was wrong, and are told as what they are: no answer, too many wrong tries, an unknown invite code. A plain text comes
 * from `fetchDataFromServer` and is for the user already.
 */
export const refusalText = (failure: unknown, refusal: string): string => {
  if (failure instanceof Refusal) return refusal;
  if (typeof failure === 'string') return failure;
  if (undecided.includes(reasonOf(failure) ?? '')) return checkForErrors(failure) || ErrorTexts.somethingWentWrong;
  // A server in trouble has not looked at the password.
  const hasLooked = isAxiosError(failure) && Number(failure.response?.status) < 500;
  return hasLooked ? refusal : ErrorTexts.somethingWentWrong;
};

/** The reply, if there is any. A request that was answered with nothing has failed. */
export const present = <Reply>(reply: Reply): NonNullable<Reply> => {
  if (!reply) throw new Refusal();
  return reply;
};
