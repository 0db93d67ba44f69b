import { isAxiosError } from 'axios';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors, reasonOf, reasons } from './errors';

/** A reply that does not contain what was asked for. It counts as a refusal. */
export class Refusal extends Error {}

const undecided = [reasons.noAnswer, reasons.tooManyTries, reasons.inviteCode];

/**
 * The text to show when a password, OTP or GSTIN has been refused: `refusal`, whatever the backend says. Some failures
 * do not mean that the input was wrong, and keep their own text: no reply, too many wrong tries, an unknown invite
 * code. If the failure is a string, it comes from `fetchDataFromServer` and is already meant for the user.
 */
export const refusalText = (failure: unknown, refusal: string): string => {
  if (failure instanceof Refusal) return refusal;
  if (typeof failure === 'string') return failure;
  if (undecided.includes(reasonOf(failure) ?? '')) return checkForErrors(failure) || ErrorTexts.somethingWentWrong;
  // With a 5xx error, the backend has not checked the input.
  const hasLooked = isAxiosError(failure) && Number(failure.response?.status) < 500;
  return hasLooked ? refusal : ErrorTexts.somethingWentWrong;
};

/** Returns the value, or fails if there is none. */
export const requireValue = <Value>(value: Value): NonNullable<Value> => {
  if (!value) throw new Refusal();
  return value;
};
