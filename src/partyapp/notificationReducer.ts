import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { ShareStatus } from '@/services/shares';

export interface NotificationState {
  /** What one business has shared with the signed-in user, the newest first. */
  notificationList: ShareStatus[];
}

declare module '@/services/state' {
  interface AppState {
    notificationReducer: NotificationState;
  }
  interface ActionPayloads extends PayloadsOf<typeof notificationReducer> {}
}

const initialState: NotificationState = { notificationList: [] };

const { notification } = ActionTypes;

export const notificationReducer = tableReducer(initialState, {
  [notification.NOTIFICATIONS_LIST_SUCCESS]: (state, notifications: ShareStatus[]) => {
    state.notificationList = notifications;
  },
  [notification.CLEAR_NOTIFICATIONS]: () => initialState,
});
