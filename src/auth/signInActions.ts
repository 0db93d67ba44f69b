import { isAxiosError } from 'axios';
import { ActionTypes } from '@/services/ActionTypes';
import { closeScreenOpenedBy } from '@/navigation/closeScreenOpenedBy';
import { isCompanyOpen } from '@/navigation/isCompanyOpen';
import { navigationActions } from '@/navigation/navigationActions';
import { createScreenCheck } from '@/navigation/createScreenCheck';
import { AppStrings } from '@/resources/AppStrings';
import { ENVIRONMENT, isMainApp } from '@/resources/environment';
import { createMixpanelProfile } from '@/services/analytics';
import { checkForErrors } from '@/services/errors';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import { Refusal, refusalText } from '@/services/refusal';
import { newKey } from '@/services/requestKeys';
import type { AppTask } from '@/services/state';
import { type Callbacks, type Task, userTask } from '@/services/task';
import { signInApi } from './signInApi';
import type { SignedInUser, SignInReply, VerificationReply } from './types';

interface SignInOptions extends Callbacks {
  phone: string;
  /** Absent if the OTP screen is already open and the user requests another OTP there. */
  shouldNavigateToVerifyScreen?: boolean;
  companyName?: string;
}

interface VerifyOptions extends Callbacks {
  phone: string;
  otpToken: string;
  /** Only new users enter a name and an invite code. */
  name?: string;
  inviteCode?: string;
  forgotCompanyPassword?: boolean;
  companyName?: string;
}

const { signIn, navigation } = ActionTypes;

/**
 * Sent with every attempt to verify the latest OTP. The backend accepts an OTP only once, except from a request that
 * repeats this key, since the first reply may have been lost.
 */
let otpKey = newKey();

export const signInActions = {
  signIn:
    ({ phone, shouldNavigateToVerifyScreen, companyName, onSuccess, onFailure }: SignInOptions): Task =>
    (dispatch, getState) => {
      const isWaiting = createScreenCheck(getState);
      const onOtpSent = (user: SignedInUser) => {
        const name = isMainApp() ? user.name : undefined;
        dispatch({
          type: signIn.SIGN_IN_USER_MOBILE_SUCCESS,
          payload: { phone: user.phone, userId: user.id, isNewUser: !user.name, name },
        });
        if (!shouldNavigateToVerifyScreen) return;
        const title = isMainApp() ? companyName : AppStrings.pavora;
        dispatch({ type: navigation.SHOW_VERIFY_OTP, payload: { title } });
      };
      return userTask({
        ask: async () => {
          otpKey = newKey();
          return userOf(await signInApi.signIn({ phone, testing: ENVIRONMENT.testing }));
        },
        done: (user) => {
          if (isWaiting()) onOtpSent(user);
          onSuccess?.();
        },
        failed: onFailure,
        explain: otpRequestFailure,
      });
    },

  verifyOTP:
    ({
      phone,
      otpToken,
      name,
      inviteCode,
      forgotCompanyPassword,
      companyName,
      onSuccess,
      onFailure,
    }: VerifyOptions): Task =>
    (dispatch, getState) => {
      const isWaiting = createScreenCheck(getState);
      const openNextScreen = () => {
        dispatch({ type: signIn.VERIFY_OTP_SUCCESS });
        if (!isMainApp()) dispatch(navigationActions.showPartyAppPartiesListingScreen());
        else if (forgotCompanyPassword) {
          dispatch({ type: navigation.SHOW_CREATE_COMPANY_PASSWORD_SCREEN, payload: { companyName } });
        } else if (isCompanyOpen(getState())) {
          // Only the session had expired: close the sign-in and return to the screen below it.
          dispatch(closeScreenOpenedBy(navigationActions.showMobileSignInScreen({ isKnownUser: true })));
        } else dispatch(navigationActions.showCompaniesListScreen());
      };
      return userTask({
        ask: async () => {
          const verification = { phone, otpToken, referredByCode: inviteCode, name };
          const reply = await signInApi.signInOtpVerification(verification, otpKey);
          if (isWaiting()) await storeSignIn(reply, name !== undefined);
        },
        done: () => {
          if (isWaiting()) openNextScreen();
          onSuccess?.();
        },
        failed: (message) => {
          dispatch({ type: signIn.VERIFY_OTP_FAILURE, payload: { error: { message } } });
          onFailure?.(message);
        },
        explain: (failure) => refusalText(failure, AppStrings.incorrect_OTP),
      });
    },

  updateIsNewUser: (): AppTask => (dispatch) => {
    dispatch({ type: signIn.UPDATE_IS_NEW_USER });
  },
};

const userOf = (reply: SignInReply): SignedInUser => {
  const user = isMainApp() ? reply.iUser : reply.partyContact;
  if (!user) throw new Refusal();
  return user;
};

const storeSignIn = async (reply: VerificationReply, isNewUser: boolean): Promise<void> => {
  const user = userOf(reply);
  if (reply.error || !reply.accessToken?.id) throw new Refusal();
  if (isNewUser && user.id) void createMixpanelProfile(user.id);
  await localStorageHelper.setStorageItems({
    [StorageKeys.PHONE]: String(user.phone ?? ''),
    [StorageKeys.USER_ID]: user.id ?? '',
    [StorageKeys.NAME]: user.name ?? '',
    [StorageKeys.ACCESS_TOKEN]: reply.accessToken.id,
    ...(isMainApp() && { [StorageKeys.REFERRAL_CODE]: user.referralCode ?? '' }),
  });
};

const otpRequestFailure = (failure: unknown): string => {
  if (failure instanceof Refusal) return AppStrings.invalid_mobile_no_text;
  const response = isAxiosError<{ error?: { name?: string } }>(failure) ? failure.response : undefined;
  // If the backend has failed, the number may still be correct, so show what went wrong instead.
  if (!response?.data?.error || response.status >= 500) return checkForErrors(failure);
  if (response.data.error.name !== 'UnauthorizedError') return refusalText(failure, AppStrings.invalid_mobile_no_text);
  return isMainApp() ? AppStrings.main_unregistered_user_error : AppStrings.patry_unregistered_user_error;
};
