import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';

export interface EShopState {
  shopName: string;
  shopExists: boolean;
  /** Absent while the status is unknown, because the backend could not be reached. */
  isEnabled?: boolean;
}

declare module '@/services/state' {
  interface AppState {
    eShop: EShopState;
  }
  interface ActionPayloads extends PayloadsOf<typeof EshopReducer> {}
}

const initialState: EShopState = { shopName: '', shopExists: false, isEnabled: false };

const { ESHOP } = ActionTypes;

export const EshopReducer = tableReducer(initialState, {
  [ESHOP.CREATE_ESHOP]: (state, shopName: string) => {
    state.shopName = shopName;
    state.shopExists = true;
  },
  [ESHOP.SET_SHOP_STATUS]: (state, isEnabled: boolean | undefined) => {
    state.isEnabled = isEnabled;
  },
});
