import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { ReferralList } from './types';

export interface ReferralState {
  /** Null until it has been loaded. */
  referralList: ReferralList | null;
}

declare module '@/services/state' {
  interface AppState {
    referral: ReferralState;
  }
  interface ActionPayloads extends PayloadsOf<typeof ReferralReducer> {}
}

const initialState: ReferralState = { referralList: null };

export const ReferralReducer = tableReducer(initialState, {
  [ActionTypes.referral.GET_REFERRAL_LIST]: (state, referralList: ReferralList) => {
    state.referralList = referralList;
  },
});
