import { createReducer, type PayloadAction } from '@reduxjs/toolkit';
import { ActionTypes } from '@/app/navigation/ActionTypes';

export interface EShopState {
  shopName: string;
  shopExists: boolean;
  isEnabled: boolean;
}

declare module '@/services/state' {
  interface AppState {
    eShop: EShopState;
  }
}

const initialState: EShopState = { shopName: '', shopExists: false, isEnabled: false };

const { ESHOP } = ActionTypes;

export const EshopReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(ESHOP.CREATE_ESHOP, (state, { payload }: PayloadAction<string>) => {
      state.shopName = payload;
      state.shopExists = true;
    })
    .addCase(ESHOP.SET_SHOP_STATUS, (state, { payload }: PayloadAction<boolean>) => {
      state.isEnabled = payload;
    }),
);
