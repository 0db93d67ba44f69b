import type { AxiosResponse } from 'axios';
import type { InventoryItem } from '@/items/types';
import { companyAuthFetch, extractData } from '@/services/http';
import { path } from '@/services/path';
import { keyOf, sentWith } from '@/services/requestKeys';
import type { SharedCatalogue, ShareStatus, ShareStatusPage } from '@/services/shares';

export interface CatalogueItems {
  type: 'item';
  id: number[];
}

/**
 * All changes to the items of one catalogue share a key. The backend then ignores a request that arrives after a newer
 * one.
 */
const itemChangeOptions = (catalogId: string) => sentWith(keyOf(`items of ${catalogId}`));

export const shareApi = {
  getAccountPublicLinkHistory: (
    companyId: string,
    accountId: string,
    page: number,
  ): Promise<ShareStatusPage<ShareStatus>> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/accounts/${accountId}/share-status/public/page/${page}`)
      .then(extractData),
  getVoucherPublicLinkHistory: (
    companyId: string,
    voucherId: string,
    page: number,
  ): Promise<ShareStatusPage<ShareStatus>> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/vouchers/${voucherId}/share-status/public/page/${page}`)
      .then(extractData),

  getItemsCatalogueSharingHistory: (companyId: string, page: number): Promise<ShareStatusPage<SharedCatalogue>> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/items/share-status/public/page/${page}`).then(extractData),
  searchItemsCatalogueSharingHistory: (
    companyId: string,
    page: number,
    searchBy = 'name',
    searchString = '',
  ): Promise<ShareStatusPage<SharedCatalogue>> =>
    companyAuthFetch
      .get(
        path`/i-companies/${companyId}/items/share-status/public/page/${page}?searchBy=${searchBy}&searchString=${searchString}`,
      )
      .then(extractData),
  getItemsCatalogueItemList: (sharedUrlKey: string, page: number): Promise<ShareStatusPage<InventoryItem>> =>
    companyAuthFetch.get(path`/share-statuses/conversations/${sharedUrlKey}/model/page/${page}`).then(extractData),

  deleteCatalogueById: (companyId: string, catalogId: string): Promise<unknown> =>
    companyAuthFetch.delete(path`/i-companies/${companyId}/share-statuses/${catalogId}`).then(extractData),
  removeItemsFromCatalog: (companyId: string, catalogId: string, data: { itemIds: number[] }): Promise<unknown> =>
    companyAuthFetch
      .delete(path`/i-companies/${companyId}/shared-items/${catalogId}/remove`, {
        data,
        ...itemChangeOptions(catalogId),
      })
      .then(extractData),
  /** Items that are already in the catalogue stay as they are. */
  addCatalogItems: (companyId: string, catalogId: string, data: CatalogueItems): Promise<unknown> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/shared-items/${catalogId}/add`, data, itemChangeOptions(catalogId))
      .then(extractData),
  renameCatalog: (companyId: string, catalogId: string, data: { name: string }): Promise<AxiosResponse> =>
    companyAuthFetch.put(path`/i-companies/${companyId}/share-statuses/${catalogId}/rename`, data),

  shareItems: (companyId: string, branchId: string, partyId: string, data: CatalogueItems): Promise<unknown> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/i-branches/${branchId}/parties/${partyId}/items/share`, data)
      .then(extractData),
};
