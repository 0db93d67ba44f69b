import { termsByGroup } from './discounts';
import type { Amount, PartySalesDiscount } from './types';

/** The price that the party's terms ask for. */
export const getLineItemUnitPrice = <Price extends Amount | undefined>(
  itemGroupId: string | undefined,
  wholesalePrice: Price,
  retailPrice: Price,
  salesDiscounts?: PartySalesDiscount[] | null,
): Price =>
  termsByGroup(salesDiscounts).get(String(itemGroupId))?.useWholesalePrice === true ? wholesalePrice : retailPrice;
