import { createReducer, type PayloadAction } from '@reduxjs/toolkit';
import { ActionTypes } from '@/app/navigation/ActionTypes';

/** An order of the online store, kept as it arrived. */
export type StoreOrder = Record<string, unknown>;

export interface SocketNotificationState {
  orderData: StoreOrder[];
}

declare module '@/services/state' {
  interface AppState {
    socketNotification: SocketNotificationState;
  }
}

const initialState: SocketNotificationState = { orderData: [] };

const { socket, notification } = ActionTypes;

export const socketNotificationReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(socket.GOT_NEW_ORDER, (state, { payload }: PayloadAction<StoreOrder>) => {
      state.orderData.push(payload);
    })
    .addCase(socket.SET_ALL_ORDER, (state, { payload }: PayloadAction<StoreOrder[]>) => {
      state.orderData = payload;
    })
    .addCase(notification.CLEAR_NOTIFICATIONS, () => initialState),
);
