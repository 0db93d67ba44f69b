import { AppConstants } from '@/resources/AppConstants';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { failureOf, validationRules } from '@/utils/validation';
import type { NamedDiscount } from './partyFormData';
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

/** A field that the user has emptied means no discount. */
export const withWholeValue = <Discount extends DiscountTerms>(discount: Discount): Discount => ({
  ...discount,
  discountValue: discount.discountValue === '' ? '0' : discount.discountValue,
});

/** Names the first group with half an amount, which must not be stored. */
export const complaintAbout = (discounts: readonly NamedDiscount[]): string | undefined => {
  const unfinished = discounts.find(({ discountValue }) => failureOf(discountValue, validationRules.amount));
  return unfinished && `${unfinished.groupName}: ${ErrorTexts.plzAddValuesProperly}`;
};

/** The party of a voucher, which is named by its `refId`. */
export interface DiscountedParty {
  refId?: string;
  id?: string;
  name?: string;
}

export const idOfParty = ({ refId, id }: DiscountedParty): string => refId || id || '';
