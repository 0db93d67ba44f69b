import { termsByGroup } from './discounts';
import type { Amount, PartySalesDiscount } from './types';

/**
 * The wholesale price if the party's terms for the item group say so, else the retail price. If only one of them has been
 * entered, every party pays that one.
 */
export const getLineItemUnitPrice = <Price extends Amount | undefined>(
  itemGroupId: string | undefined,
  wholesalePrice: Price,
  retailPrice: Price,
  salesDiscounts?: PartySalesDiscount[] | null,
): Price => {
  if (!Number(wholesalePrice)) return retailPrice;
  if (!Number(retailPrice)) return wholesalePrice;
  return termsByGroup(salesDiscounts).get(String(itemGroupId))?.useWholesalePrice === true
    ? wholesalePrice
    : retailPrice;
};
