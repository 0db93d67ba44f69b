import { ActionTypes } from './ActionTypes';
import {
  type ConfigurationEntry,
  getIndustrytypes,
  getItemsUnits,
  getPaymentMethods,
  getTaxes,
  getVoucherTypes,
} from './configurationApi';
import { type Callbacks, companyTask, type Task, userTask } from './task';

const types = ActionTypes.configuration;

/** A list that does not come leaves the screen with the one it has. Only who has asked for it needs to hear of that. */
const load =
  (name: string, type: string, ask: () => Promise<ConfigurationEntry[]>, task: typeof userTask = companyTask) =>
  ({ onFailure }: Pick<Callbacks, 'onFailure'> = {}): Task =>
  (dispatch) =>
    task({
      ask,
      done: (payload) => dispatch({ type, payload }),
      failed: (message) => {
        console.log(name, 'FAILURE', message);
        onFailure?.(message);
      },
    });

/** The lists of choices that the backend owns and forms offer. */
export const configurationActions = {
  getUnits: load('getUnits', types.GET_ITEMS_UNITS, getItemsUnits),
  getTax: load('getTax', types.GET_TAX, getTaxes),
  getPaymentMethods: load('getPaymentMethods', types.GET_PAYMENT_METHODS, getPaymentMethods),
  getVoucherTypes: load('getVoucherTypes', types.GET_VOUCHER_TYPES, getVoucherTypes),
  getIndustryTypes: load('getIndustryTypes', types.GET_INDUSTRY_TYPES, getIndustrytypes, userTask),
};
