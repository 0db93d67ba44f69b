import type { NamedDiscount, PartySalesDiscount } from '@/parties/types';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { failureOf, validationRules } from '@/utils/validation';
import { isPercent } from '@/vouchers/model/calculation/discounts';

const { DISCOUNT_UNIT_PERCENT, DISCOUNT_UNIT_CURRENCY } = AppConstants;

/** The price at which a party gets the items of a group, and the discount on it. */
export type DiscountTerms = Pick<PartySalesDiscount, 'discountValue' | 'discountUnit' | 'useWholesalePrice'>;

/** The terms that apply if nothing else has been agreed with the party. */
export const usualTerms: DiscountTerms = {
  discountUnit: DISCOUNT_UNIT_PERCENT,
  discountValue: '0',
  useWholesalePrice: false,
};

export const discountUnits = [DISCOUNT_UNIT_PERCENT, DISCOUNT_UNIT_CURRENCY];

/** An empty field means no discount. */
export const emptyDiscountAsZero = <Discount extends DiscountTerms>(discount: Discount): Discount => ({
  ...discount,
  discountValue: discount.discountValue === '' ? '0' : discount.discountValue,
});

/** Does not check an amount in rupees against the price, as only the backend knows the prices. */
const discountError = (terms: DiscountTerms): string | undefined => {
  const discount = Number(terms.discountValue);
  if (failureOf(terms.discountValue, validationRules.amount) || discount < 0) return ErrorTexts.plzAddValuesProperly;
  return isPercent(terms.discountUnit) && discount > 100 ? AppStrings.errDiscountExceedsPrice : undefined;
};

/** The error of the first invalid discount, with the name of its item group. */
export const firstDiscountError = (discounts: readonly NamedDiscount[]): string | undefined =>
  discounts.flatMap((discount) => {
    const error = discountError(discount);
    return error ? `${discount.groupName}: ${error}` : [];
  })[0];

/** Only those terms that are the same for all item groups. */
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

/** The party of a voucher has its id in `refId`, any other party in `id`. */
export interface DiscountedParty {
  refId?: string;
  id?: string;
  name?: string;
}

export const idOfParty = ({ refId, id }: DiscountedParty): string => refId || id || '';
