import type { Party } from '@/parties/types';
import type { Amount, ItemAttributeValue, OpeningStockEntry } from '../types';

/** An item's value for one attribute of its group. `data` is absent if there is none, or if it has been deleted. */
export interface ChosenValue {
  /** Id of the attribute. */
  id: string;
  data?: ItemAttributeValue;
}

/** The vendor of an item, and the vendor's code for it. */
export interface VendorLink {
  party?: Pick<Party, 'id'> & Partial<Pick<Party, 'name'>>;
  partyCode: string;
}

/** Prices and opening stock, as passed between the item form and the pricing screen. */
export interface ItemPriceDetails {
  purchasePrice: Amount;
  wholeSalePrice: Amount;
  retailSalePrice: Amount;
  exclusiveTax: boolean;
  /** Empty if markups are switched off, like `wholesaleMarkupBase` and `retailSaleMarkupBase`. */
  rateCode: string;
  /** In percent. */
  wholesaleMarkup: Amount;
  wholesaleMarkupBase: string;
  retailMarkup: Amount;
  retailSaleMarkupBase: string;
  isMarkupInclude: boolean;
  /** The amount that rounding has taken off the price. Negative if rounding has raised the price. */
  wspAdjustment: Amount;
  rspAdjustment: Amount;
  /**
   * Whether the group's round-off ranges apply to the price. Absent in items that were saved before this field existed.
   */
  wspAuto?: boolean;
  rspAuto?: boolean;
  openingStock: OpeningStockEntry[];
}
