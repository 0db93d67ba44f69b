import { ActionTypes } from './ActionTypes';
import type { ConfigurationEntry } from './configurationApi';
import { type PayloadsOf, tableReducer } from './tableReducer';

export interface ConfigurationState {
  units: ConfigurationEntry[];
  tax: ConfigurationEntry[];
  paymentsMethods: ConfigurationEntry[];
  industryTypes: ConfigurationEntry[];
  voucherTypes: ConfigurationEntry[];
}

declare module '@/services/state' {
  interface AppState {
    configuration: ConfigurationState;
  }
  interface ActionPayloads extends PayloadsOf<typeof configurationReducer> {}
}

const types = ActionTypes.configuration;

const initialState: ConfigurationState = {
  units: [],
  tax: [],
  paymentsMethods: [],
  industryTypes: [],
  voucherTypes: [],
};

export const configurationReducer = tableReducer(initialState, {
  [types.GET_ITEMS_UNITS]: (state, units: ConfigurationEntry[]) => ({ ...state, units }),
  [types.GET_TAX]: (state, tax: ConfigurationEntry[]) => ({ ...state, tax }),
  [types.GET_PAYMENT_METHODS]: (state, paymentsMethods: ConfigurationEntry[]) => ({ ...state, paymentsMethods }),
  [types.GET_VOUCHER_TYPES]: (state, voucherTypes: ConfigurationEntry[]) => ({ ...state, voucherTypes }),
  [types.GET_INDUSTRY_TYPES]: (state, industryTypes: ConfigurationEntry[]) => ({ ...state, industryTypes }),
});
