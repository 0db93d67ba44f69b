import { isMainApp } from '@/resources/environment';
import { extractData, userAuthFetch } from '@/services/http';
import type { OtpRequest, OtpVerification, SignInReply, VerificationReply } from './types';

const signInPath = isMainApp() ? '/i-users/sign-in-user-mobile' : '/contacts/sign-in-party-mobile';

export const signInApi = {
  signIn: (body: OtpRequest): Promise<SignInReply> => userAuthFetch.post(signInPath, body).then(extractData),
  signInOtpVerification: (body: OtpVerification): Promise<VerificationReply> =>
    userAuthFetch.post(`${signInPath}-verification`, body).then(extractData),
};
