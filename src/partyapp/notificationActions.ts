import { sortBy } from 'es-toolkit';
import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import { type Callbacks, type Task, userTask } from '@/services/task';
import type { ShareStatus } from '@/services/shares';
import { readDate } from '@/utils/dates';
import { notificationApi } from './notificationApi';

interface OfBusiness extends Callbacks<ShareStatus[]> {
  companyId: string;
  /** The signed-in user's id among the parties of the business. */
  partyId: string;
  /** Whether the current list stays on screen while the new one is loading. */
  isRefresh?: boolean;
}

const { notification } = ActionTypes;

const countListRequest = createRequestCounter();

export const notificationActions = {
  /** If the business has not shared anything, `onFailure` is called with an empty text. */
  getPartyAppNotifications:
    ({ companyId, partyId, isRefresh, onSuccess, onFailure }: OfBusiness): Task =>
    (dispatch) => {
      const isLatest = countListRequest();
      const clear = () => dispatch({ type: notification.CLEAR_NOTIFICATIONS });
      if (!isRefresh) clear();
      return userTask({
        ask: () => notificationApi.getNotificationsForCompany(companyId, partyId),
        done: (shares) => {
          if (!Array.isArray(shares) || shares.length === 0) {
            if (isLatest()) clear();
            return onFailure?.('');
          }
          const newestFirst = sortBy(shares, [({ createdAt }) => -readDate(createdAt).valueOf()]);
          if (isLatest()) dispatch({ type: notification.NOTIFICATIONS_LIST_SUCCESS, payload: newestFirst });
          onSuccess?.(newestFirst);
        },
        failed: onFailure,
      });
    },
};
