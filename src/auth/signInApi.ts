import { ENVIRONMENT, isMainApp } from '@/resources/environment';
import { fetchDataFromServer, requestType } from '@/services/backendService';
import { extractData, userAuthFetch } from '@/services/http';
import { path } from '@/services/path';
import { sentWith } from '@/services/requestKeys';
import type { OtpRequest, OtpVerification, SignInReply, VerificationReply } from './types';

/** There is no token yet, so after a refusal the client must not try to renew it. */
const withoutToken = { skipsTokenRenewal: true };

const signInPath = isMainApp() ? '/i-users/sign-in-user-mobile' : '/contacts/sign-in-party-mobile';

export const signInApi = {
  signIn: (body: OtpRequest): Promise<SignInReply> =>
    userAuthFetch.post(signInPath, body, withoutToken).then(extractData),
  signInOtpVerification: (body: OtpVerification, key: string): Promise<VerificationReply> =>
    userAuthFetch.post(`${signInPath}-verification`, body, { ...withoutToken, ...sentWith(key) }).then(extractData),
  /** Takes the token as a parameter: when this request is sent, the phone may already have another one. */
  signOut: (token: string): Promise<unknown> =>
    fetchDataFromServer(
      requestType.POST,
      ENVIRONMENT.baseUrl + path`/i-users/sign-out-user-mobile?access_token=${token}`,
    ),
};
