import type { DiscountSpec, PartySalesDiscount } from '../../src/vouchers/model/calculation/types';
import type { ItemsVoucher } from './fields';

export const noDiscount = { unit: '%', value: 0 };

/** The discounts on a whole voucher. */
export const termsOf = ({
  additionalDiscount,
  couponDiscount,
  hasExclusiveDiscount,
  salesDiscounts = [],
}: ItemsVoucher) => ({
  additionalDiscount: (additionalDiscount ?? noDiscount) as DiscountSpec,
  couponDiscount: (couponDiscount ?? noDiscount) as DiscountSpec,
  hasExclusiveDiscount: hasExclusiveDiscount === true,
  salesDiscounts: (hasExclusiveDiscount ? salesDiscounts : []) as unknown as PartySalesDiscount[],
});
export type Terms = ReturnType<typeof termsOf>;
