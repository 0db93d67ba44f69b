import { createReducer, type PayloadAction } from '@reduxjs/toolkit';
import { ActionTypes } from '@/app/navigation/ActionTypes';

export interface SignInState {
  phone: string;
  userId: string;
  name?: string;
  mobileSignInCompleted: boolean;
  /** Absent while an OTP waits to be entered. */
  otpVerified?: boolean;
  otpVerifyFailureError: string;
  isNewUser: boolean;
}

declare module '@/services/state' {
  interface AppState {
    signIn: SignInState;
  }
}

const initialState: SignInState = {
  phone: '',
  userId: '',
  name: '',
  mobileSignInCompleted: false,
  otpVerified: undefined,
  otpVerifyFailureError: '',
  isNewUser: false,
};

type OtpSent = PayloadAction<Pick<SignInState, 'phone' | 'userId' | 'name' | 'isNewUser'>>;
type OtpRefused = PayloadAction<{ error: { message: string } }>;

const { signIn } = ActionTypes;

export const signInReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(signIn.SIGN_IN_USER_MOBILE_SUCCESS, (_state, { payload }: OtpSent) => ({
      phone: payload.phone,
      userId: payload.userId,
      name: payload.name,
      isNewUser: payload.isNewUser,
      mobileSignInCompleted: true,
      otpVerified: undefined,
      otpVerifyFailureError: '',
    }))
    .addCase(signIn.VERIFY_OTP_SUCCESS, (state) => {
      state.otpVerified = true;
      state.otpVerifyFailureError = '';
    })
    .addCase(signIn.VERIFY_OTP_FAILURE, (state, { payload }: OtpRefused) => {
      state.otpVerified = false;
      state.otpVerifyFailureError = payload.error.message;
    })
    .addCase(signIn.UPDATE_IS_NEW_USER, (state) => {
      state.isNewUser = false;
    }),
);
