import { termsByGroup } from './discounts';
import type { Amount, PartySalesDiscount } from './types';

/** The wholesale price if the party's terms for the item group say so, else the retail price. */
export const getLineItemUnitPrice = <Price extends Amount | undefined>(
  itemGroupId: string | undefined,
  wholesalePrice: Price,
  retailPrice: Price,
  salesDiscounts?: PartySalesDiscount[] | null,
): Price =>
  termsByGroup(salesDiscounts).get(String(itemGroupId))?.useWholesalePrice === true ? wholesalePrice : retailPrice;
