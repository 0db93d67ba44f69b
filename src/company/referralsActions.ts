import { ActionTypes } from '@/services/ActionTypes';
import { type Callbacks, signedInUserId, type Task, userTask } from '@/services/task';
import { companiesApi } from './companiesApi';

export const referralsActions = {
  /** Loads the users who have joined with the signed-in user's invite code. */
  getReferralList:
    ({ onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) =>
      userTask({
        ask: async () => companiesApi.getReferralList({ userId: await signedInUserId() }),
        done: (referralList) => {
          dispatch({ type: ActionTypes.referral.GET_REFERRAL_LIST, payload: referralList });
          onSuccess?.();
        },
        failed: onFailure,
      }),
};
