import { AppConstants } from '@/resources/AppConstants';
import { failureOf, validationRules } from '@/utils/validation';
import type { PartySalesDiscount } from './types';

const { DISCOUNT_UNIT_PERCENT, DISCOUNT_UNIT_CURRENCY } = AppConstants;

/** At which price a party gets the items of a group, and what is taken off it. */
export type DiscountTerms = Pick<PartySalesDiscount, 'discountValue' | 'discountUnit' | 'useWholesalePrice'>;

/** What vouchers charge where no terms have been agreed. */
export const usualTerms: DiscountTerms = {
  discountUnit: DISCOUNT_UNIT_PERCENT,
  discountValue: '0',
  useWholesalePrice: false,
};

/** Rupees have been stored as "Rs" and as "Rs.". */
export const isPercentage = ({ discountUnit }: DiscountTerms): boolean => discountUnit.includes(DISCOUNT_UNIT_PERCENT);

export const discountUnits = [DISCOUNT_UNIT_PERCENT, DISCOUNT_UNIT_CURRENCY];

export const isUsual = (terms: DiscountTerms): boolean =>
  isPercentage(terms) && Number(terms.discountValue) === 0 && !terms.useWholesalePrice;

/** A field emptied by the user means no discount; half an amount means nothing that could be stored. */
export const withWholeValue = <Discount extends DiscountTerms>(discount: Discount): Discount => ({
  ...discount,
  discountValue: discount.discountValue === '' ? '0' : discount.discountValue,
});

export const isWhole = ({ discountValue }: DiscountTerms): boolean =>
  failureOf(discountValue, validationRules.amount) === undefined;
