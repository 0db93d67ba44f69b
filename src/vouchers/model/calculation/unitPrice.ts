import type { Amount, PartySalesDiscount } from './types';

/** The price that the party's terms ask for; of several terms for the item group, the last ones decide. */
export const getLineItemUnitPrice = <Price extends Amount | undefined>(
  itemGroupId: string | undefined,
  wholesalePrice: Price,
  retailPrice: Price,
  salesDiscounts?: PartySalesDiscount[] | null,
): Price =>
  salesDiscounts?.findLast(({ itemgroupId }) => itemgroupId === itemGroupId)?.useWholesalePrice === true
    ? wholesalePrice
    : retailPrice;
