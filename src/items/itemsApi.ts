import { companyAuthFetch, extractData } from '@/services/http';
import { path } from '@/services/path';
import type { ItemCollection, ItemGroup, ItemPage } from './types';

interface OfCompany {
  companyId: string;
}

interface LastLineRequest extends OfCompany {
  partyId: string;
  itemId: string | number;
  /** The voucher type's value in lower case. */
  voucherType: string;
}

export const itemsApi = {
  getItemsListingWithFilter: ({
    companyId,
    page = 1,
    params,
  }: OfCompany & { page?: number; params?: string }): Promise<ItemPage> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/items/page/${page}` + (params ? `?${params}` : ''))
      .then(extractData),
  getItemGroupListing: ({ companyId }: OfCompany): Promise<ItemGroup[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/item-groups`).then(extractData),
  getItemCollections: ({ companyId }: OfCompany): Promise<ItemCollection[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/item-collections`).then(extractData),
  getItemsLastPurchaseSalePrice: ({
    companyId,
    partyId,
    itemId,
    voucherType,
  }: LastLineRequest): Promise<Record<string, unknown>> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/parties/${partyId}/items/${itemId}/last-line-item/${voucherType}`)
      .then(extractData),
};
