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

/**
 * Creates an action that loads one list. If the request fails, the list in the state stays as it was, and `onFailure`
 * is called.
 */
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

/** Load the choices that forms offer, such as units and taxes. The backend defines them. */
export const configurationActions = {
  getUnits: load('getUnits', types.GET_ITEMS_UNITS, getItemsUnits),
  getTax: load('getTax', types.GET_TAX, getTaxes),
  getPaymentMethods: load('getPaymentMethods', types.GET_PAYMENT_METHODS, getPaymentMethods),
  getVoucherTypes: load('getVoucherTypes', types.GET_VOUCHER_TYPES, getVoucherTypes),
  getIndustryTypes: load('getIndustryTypes', types.GET_INDUSTRY_TYPES, getIndustrytypes, userTask),
};
