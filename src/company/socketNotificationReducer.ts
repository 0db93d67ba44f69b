import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';

/** An order from the online store, exactly as the backend sent it. */
export type StoreOrder = Record<string, unknown>;

export interface SocketNotificationState {
  orderData: StoreOrder[];
}

declare module '@/services/state' {
  interface AppState {
    socketNotification: SocketNotificationState;
  }
  interface ActionPayloads extends PayloadsOf<typeof socketNotificationReducer> {}
}

const initialState: SocketNotificationState = { orderData: [] };

const { socket, notification } = ActionTypes;

export const socketNotificationReducer = tableReducer(initialState, {
  [socket.GOT_NEW_ORDER]: (state, order: StoreOrder) => {
    state.orderData.push(order);
  },
  [socket.SET_ALL_ORDER]: (state, orders: StoreOrder[]) => {
    state.orderData = orders;
  },
  [notification.CLEAR_NOTIFICATIONS]: () => initialState,
});
