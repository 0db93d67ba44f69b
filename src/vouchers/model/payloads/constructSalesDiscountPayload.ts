import { pick } from 'es-toolkit';
import { UserFacingError } from '@/utils/UserFacingError';
import { AppStrings } from '@/resources/AppStrings';
import type { PartySalesDiscount } from '../calculation/types';

/** A party's terms for one item group, without the fields that screens add for display. */
export const mapSalesDiccount = (discount: PartySalesDiscount) =>
  pick(discount, ['itemgroupId', 'useWholesalePrice', 'discountValue', 'discountUnit', 'id']);

export const constructSalesDiscountPayload = (discounts: PartySalesDiscount[] | null | undefined) => {
  if (!Array.isArray(discounts)) throw new UserFacingError(AppStrings.errInvalidData);
  return discounts.map(mapSalesDiccount);
};
