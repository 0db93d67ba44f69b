import { companyAuthFetch, extractData, userAuthFetch } from './http';

/** One choice that a form offers, such as a unit or a tax. */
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

/** Sent with the user's token: company registration needs it before any company is open. */
export const getIndustrytypes = () =>
  userAuthFetch.get<ConfigurationEntry[]>('/configurations/industry-types').then(extractData);
