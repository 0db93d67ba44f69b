import type { Party } from '@/parties/types';
import type { Amount, ItemAttributeValue, OpeningStockEntry } from '../types';

/** What an item has of one attribute of its group. Stored values may have been deleted since. */
export interface ChosenValue {
  /** The attribute's. */
  id: string;
  data?: ItemAttributeValue;
}

/** Whom the item is bought from, and how it is called there. */
export interface VendorLink {
  party?: Pick<Party, 'id'> & Partial<Pick<Party, 'name'>>;
  partyCode: string;
}

/** Prices and opening stock, as the item form and the pricing screen hand them to each other. */
export interface ItemPriceDetails {
  purchasePrice: Amount;
  wholeSalePrice: Amount;
  retailSalePrice: Amount;
  exclusiveTax: boolean;
  /** Empty while the prices follow no markups, as are the names of the prices that the markups are put on. */
  rateCode: string;
  /** In percent. */
  wholesaleMarkup: Amount;
  wholesaleMarkupBase: string;
  retailMarkup: Amount;
  retailSaleMarkupBase: string;
  isMarkupInclude: boolean;
  /** What rounding has taken off the price, or below zero what it has added. */
  wspAdjustment: Amount;
  rspAdjustment: Amount;
  /** Whether the group's ranges round the price. Items that were saved before this was kept do not tell. */
  wspAuto?: boolean;
  rspAuto?: boolean;
  openingStock: OpeningStockEntry[];
}
