import { type AnalyticsClient, openAnalytics } from '@/platform/analyticsClient';
import { signedInUserId } from './task';

/** The events that are reported, with the names under which the analytics service lists them. */
export const AnalyticsEvents = {
  signInScreen: 'sign-in-screen',
  signButtonClicked: 'sign-in-button-click',
  signUp: 'new-user-creation',
  otpScreen: 'sign-in-verify-screen',
  otpVerifyBtnClick: 'sign-in-verify-button-click',
  companyListScreen: 'company-list-screen',
  companyListSelectClick: 'company-select-click',
  companyRegFormScreen: 'register-screen',
  companyRegBtnClick: 'register-button-click',
  similarCompanyClick: 'similar-select-click',
  voucherScreen: 'voucher-screen',
} as const;

type AnalyticsEvent = (typeof AnalyticsEvents)[keyof typeof AnalyticsEvents];

let opening: Promise<AnalyticsClient | undefined> | undefined;

/** Opens the analytics client for this user, who is then recorded with all further events. */
const openFor = async (userId: string): Promise<AnalyticsClient | undefined> => {
  opening ??= openAnalytics();
  const client = await opening;
  if (!client || (await client.getDistinctId()) === userId) return client;
  client.reset();
  await client.identify(userId);
  return client;
};

/**
 * Reports a step of the signed-in user; before the sign-in nothing is sent. An event carries the user's id and nothing
 * else: no name, number, amount or token.
 */
export const sendTrackEvent = async (event: AnalyticsEvent): Promise<void> => {
  try {
    const userId = await signedInUserId();
    if (userId) (await openFor(userId))?.track(event);
  } catch {
    // An event that gets lost must not disturb the user.
  }
};

/** Reports a sign-up. The id is passed in, because the phone has not stored it yet. */
export const createMixpanelProfile = async (userId: string): Promise<void> => {
  try {
    const client = await openFor(userId);
    client?.track(AnalyticsEvents.signUp);
    client?.beginProfile();
  } catch {
    // An event that gets lost must not disturb the user.
  }
};
