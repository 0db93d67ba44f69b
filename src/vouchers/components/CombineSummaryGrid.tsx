import { AppStrings } from '@/resources/AppStrings';
import { FilledSectionPanel } from './FilledSectionPanel';
import { itemsIcon, type ItemsSummaryProps, lineCells } from './ItemsSummaryResultView';
import { SectionCells } from './SectionCells';

interface CombineSummaryGridProps extends ItemsSummaryProps {
  canEdit: boolean;
  date?: string;
  totalVouchers?: number;
}

/** Date and totals of a bill that was combined from estimations or challans. */
export const CombineSummaryGrid = ({
  voucherType,
  onRightArowClick,
  canEdit,
  date,
  totalVouchers,
  ...totals
}: CombineSummaryGridProps) => (
  <FilledSectionPanel hasArrow={canEdit} icon={itemsIcon(voucherType)} onPress={onRightArowClick}>
    <SectionCells
      cells={[
        { title: AppStrings.date, value: date },
        { title: AppStrings.numberOfVouchers, value: totalVouchers },
        { title: AppStrings.totalAmount, value: totals.lineAmount },
      ]}
    />
    <SectionCells cells={lineCells(totals)} />
  </FilledSectionPanel>
);
