import { companyAuthFetch, extractData } from '@/services/http';
import { path } from '@/services/path';
import type { Amount } from './calculation/types';

export interface ItemQuantity {
  qtySum: number;
}

interface OfItem {
  companyId: string;
  itemId: Amount;
}

/** Loads what the app shows about an item while the user enters a line with it. */
export const itemFactsApi = {
  getItemQty: ({ companyId, itemId }: OfItem): Promise<ItemQuantity> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/items/${itemId}/quantity`).then(extractData),
  /** `voucherType` is the backend's name for the type, such as "sales". */
  getItemsLastPurchaseSalePrice: ({
    companyId,
    partyId,
    itemId,
    voucherType,
  }: OfItem & { partyId: string; voucherType: string }): Promise<Record<string, unknown>> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/parties/${partyId}/items/${itemId}/last-line-item/${voucherType}`)
      .then(extractData),
};
