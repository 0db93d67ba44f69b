import { companyAuthFetch, extractData, userAuthFetch } from './http';

/** One choice in a list that the backend defines. */
export interface ConfigurationEntry {
  key: string;
  value: string;
}

export const getItemsUnits = () =>
  companyAuthFetch.get<ConfigurationEntry[]>('/configurations/items/units').then(extractData);

export const getTaxes = () => companyAuthFetch.get<ConfigurationEntry[]>('/configurations/taxes').then(extractData);

export const getPaymentMethods = () =>
  companyAuthFetch.get<ConfigurationEntry[]>('/configurations/payment-method-types').then(extractData);

export const getVoucherTypes = () =>
  companyAuthFetch.get<ConfigurationEntry[]>('/configurations/voucher-types').then(extractData);

/** Asked for at company registration, before any company is open. */
export const getIndustrytypes = () =>
  userAuthFetch.get<ConfigurationEntry[]>('/configurations/industry-types').then(extractData);
