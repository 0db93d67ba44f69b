import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { convertToCurrency } from '@/utils/format';
import type { DiscountSpec } from '../model/calculation/types';
import { DeleteButton } from './DeleteButton';
import { SummaryLink } from './SummaryLink';
import { SummaryRow } from './SummaryRow';

interface AdditionalDiscountSectionProps {
  discount: DiscountSpec;
  /** In rupees, even if the discount is a percentage. */
  amount?: number;
  canEdit: boolean;
  onAdd: () => void;
  onDelete: () => void;
}

/** Shows the discount on the whole bill, or a link to add one. */
export const AdditionalDiscountSection = ({
  discount: { value, unit },
  amount,
  canEdit,
  onAdd,
  onDelete,
}: AdditionalDiscountSectionProps) => {
  // Only hide a discount of 0. A negative discount raises the bill, so the user has to see it and be able to remove it.
  if (!Number(value))
    return canEdit ? <SummaryLink onPress={onAdd} title={AppStrings.applyAdditionalDiscount} /> : null;
  return (
    <SummaryRow
      label={AppStrings.additionalDiscount}
      note={` (${value}${unit === AppConstants.DISCOUNT_UNIT_PERCENT ? unit : ''})`}
      value={`Rs.${convertToCurrency(amount)}`}
    >
      {canEdit && <DeleteButton name={AppStrings.additionalDiscount} onPress={onDelete} />}
    </SummaryRow>
  );
};
