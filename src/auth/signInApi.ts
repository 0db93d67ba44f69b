import { ENVIRONMENT, isMainApp } from '@/resources/environment';
import { fetchDataFromServer, requestType } from '@/services/backendService';
import { extractData, userAuthFetch } from '@/services/http';
import { path } from '@/services/path';
import { sentWith } from '@/services/requestKeys';
import type { OtpRequest, OtpVerification, SignInReply, VerificationReply } from './types';

/** Whoever signs in has no token yet. */
const withoutToken = { isFinal: true };

const signInPath = isMainApp() ? '/i-users/sign-in-user-mobile' : '/contacts/sign-in-party-mobile';

export const signInApi = {
  signIn: (body: OtpRequest): Promise<SignInReply> =>
    userAuthFetch.post(signInPath, body, withoutToken).then(extractData),
  signInOtpVerification: (body: OtpVerification, key: string): Promise<VerificationReply> =>
    userAuthFetch.post(`${signInPath}-verification`, body, { ...withoutToken, ...sentWith(key) }).then(extractData),
  /** Names the token itself: by the time that this arrives, the phone may have another. */
  signOut: (token: string): Promise<unknown> =>
    fetchDataFromServer(
      requestType.POST,
      ENVIRONMENT.baseUrl + path`/i-users/sign-out-user-mobile?access_token=${token}`,
    ),
};
