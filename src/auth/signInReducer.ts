import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';

export interface SignInState {
  phone: string;
  userId: string;
  name?: string;
  mobileSignInCompleted: boolean;
  /** Absent until an attempt to verify the latest OTP has ended. */
  otpVerified?: boolean;
  otpVerifyFailureError: string;
  isNewUser: boolean;
}

declare module '@/services/state' {
  interface AppState {
    signIn: SignInState;
  }
  interface ActionPayloads extends PayloadsOf<typeof signInReducer> {}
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

const { signIn } = ActionTypes;

export const signInReducer = tableReducer(initialState, {
  [signIn.SIGN_IN_USER_MOBILE_SUCCESS]: (
    _state,
    { phone, userId, name, isNewUser }: Pick<SignInState, 'phone' | 'userId' | 'name' | 'isNewUser'>,
  ) => ({
    phone,
    userId,
    name,
    isNewUser,
    mobileSignInCompleted: true,
    otpVerified: undefined,
    otpVerifyFailureError: '',
  }),
  [signIn.VERIFY_OTP_SUCCESS]: (state) => {
    state.otpVerified = true;
    state.otpVerifyFailureError = '';
  },
  [signIn.VERIFY_OTP_FAILURE]: (state, { error }: { error: { message: string } }) => {
    state.otpVerified = false;
    state.otpVerifyFailureError = error.message;
  },
  [signIn.UPDATE_IS_NEW_USER]: (state) => {
    state.isNewUser = false;
  },
});
