/** The signed-in user. The backend calls them `iUser` in the main app and `partyContact` in the party app. */
export interface SignedInUser {
  id: string;
  phone: string;
  name?: string;
  referralCode?: string;
}

export interface OtpRequest {
  phone: string;
  testing: boolean;
}

export interface OtpVerification {
  phone: string;
  otpToken: string;
  name?: string;
  referredByCode?: string;
}

export interface SignInReply {
  iUser?: SignedInUser;
  partyContact?: SignedInUser;
}

export interface VerificationReply extends SignInReply {
  accessToken?: { id?: string };
  error?: unknown;
}
