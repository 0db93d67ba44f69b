import { AppStrings } from '@/resources/AppStrings';
import { convertToCurrency } from '@/utils/format';
import type { OtherCharge } from '../model/calculation/types';
import { DeleteButton } from './DeleteButton';
import { SummaryLink } from './SummaryLink';
import { SummaryRow } from './SummaryRow';

interface OtherChargesListProps {
  otherCharges: OtherCharge[];
  isAfterTax: boolean;
  canEdit: boolean;
  onAdd: () => void;
  onDelete: (name: string) => void;
}

/** Lists the charges that are added before tax, or those added after it, with a link to add another one. */
export const OtherChargesList = ({ otherCharges, isAfterTax, canEdit, onAdd, onDelete }: OtherChargesListProps) => (
  <>
    {otherCharges.map(({ name, amount }) => (
      <SummaryRow key={name} label={name} value={`Rs.${convertToCurrency(Number(amount))}`}>
        {canEdit && <DeleteButton name={name} onPress={() => onDelete(name)} />}
      </SummaryRow>
    ))}
    {canEdit && (
      <SummaryLink
        note={isAfterTax ? ` (${AppStrings.afterTax})` : undefined}
        onPress={onAdd}
        title={AppStrings.applyOtherCharges}
      />
    )}
  </>
);
