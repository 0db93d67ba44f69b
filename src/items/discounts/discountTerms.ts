import type { NamedDiscount, PartySalesDiscount } from '@/parties/types';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { failureOf, validationRules } from '@/utils/validation';
import { isPercent } from '@/vouchers/model/calculation/discounts';

const { DISCOUNT_UNIT_PERCENT, DISCOUNT_UNIT_CURRENCY } = AppConstants;

/** At which price a party gets the items of a group, and what is taken off it. */
export type DiscountTerms = Pick<PartySalesDiscount, 'discountValue' | 'discountUnit' | 'useWholesalePrice'>;

/** What vouchers charge where no terms have been agreed. */
export const usualTerms: DiscountTerms = {
  discountUnit: DISCOUNT_UNIT_PERCENT,
  discountValue: '0',
  useWholesalePrice: false,
};

export const discountUnits = [DISCOUNT_UNIT_PERCENT, DISCOUNT_UNIT_CURRENCY];

/** A field that the user has emptied means no discount. */
export const withWholeValue = <Discount extends DiscountTerms>(discount: Discount): Discount => ({
  ...discount,
  discountValue: discount.discountValue === '' ? '0' : discount.discountValue,
});

/** Only the backend knows the prices that an amount in rupees may exceed. */
const faultOf = (terms: DiscountTerms): string | undefined => {
  const discount = Number(terms.discountValue);
  if (failureOf(terms.discountValue, validationRules.amount) || discount < 0) return ErrorTexts.plzAddValuesProperly;
  return isPercent(terms.discountUnit) && discount > 100 ? AppStrings.errDiscountExceedsPrice : undefined;
};

/** Names the first group whose discount must not be stored, and why. */
export const complaintAbout = (discounts: readonly NamedDiscount[]): string | undefined =>
  discounts.flatMap((discount) => {
    const fault = faultOf(discount);
    return fault ? `${discount.groupName}: ${fault}` : [];
  })[0];

/** The terms that all of them have in common. */
export const commonTerms = (discounts: readonly DiscountTerms[]): Partial<DiscountTerms> => {
  const [first] = discounts;
  const ifCommon = <Value>(valueOf: (terms: DiscountTerms) => Value) =>
    first && discounts.every((terms) => valueOf(terms) === valueOf(first));
  return {
    ...(ifCommon(({ discountValue }) => String(discountValue)) && { discountValue: first.discountValue }),
    ...(ifCommon(({ discountUnit }) => isPercent(discountUnit)) && { discountUnit: first.discountUnit }),
    ...(ifCommon(({ useWholesalePrice }) => useWholesalePrice) && { useWholesalePrice: first.useWholesalePrice }),
  };
};

/** The party of a voucher, which is named by its `refId`. */
export interface DiscountedParty {
  refId?: string;
  id?: string;
  name?: string;
}

export const idOfParty = ({ refId, id }: DiscountedParty): string => refId || id || '';
