import { ENVIRONMENT, isMainApp } from '@/resources/environment';
import { fetchDataFromServer, requestType } from '@/services/backendService';
import { extractData, userAuthFetch } from '@/services/http';
import { path } from '@/services/path';
import { sentWith } from '@/services/requestKeys';
import type { OtpRequest, OtpVerification, SignInReply, VerificationReply } from './types';

/** Before the sign-in there is no token, so the client must not try to renew it when a request is refused. */
const withoutToken = { skipsTokenRenewal: true };

const signInPath = isMainApp() ? '/i-users/sign-in-user-mobile' : '/contacts/sign-in-party-mobile';

export const signInApi = {
  signIn: (body: OtpRequest): Promise<SignInReply> =>
    userAuthFetch.post(signInPath, body, withoutToken).then(extractData),
  signInOtpVerification: (body: OtpVerification, key: string): Promise<VerificationReply> =>
    userAuthFetch.post(`${signInPath}-verification`, body, { ...withoutToken, ...sentWith(key) }).then(extractData),
  /** Takes the token as a parameter, because the stored one has been deleted by now, or belongs to the next sign-in. */
  signOut: (token: string): Promise<unknown> =>
    fetchDataFromServer(
      requestType.POST,
      ENVIRONMENT.baseUrl + path`/i-users/sign-out-user-mobile?access_token=${token}`,
    ),
};
