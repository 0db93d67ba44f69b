import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import type { ItemSummaryTotals } from '../model/drafts/lineSelection';
import { isCreditNoteVoucher, isTypeOfPurchaseOrSale, type VoucherTypeKey } from '../model/voucherConfigurator';
import { FilledSectionPanel } from './FilledSectionPanel';
import { SectionCells } from './SectionCells';

export interface ItemsSummaryProps extends ItemSummaryTotals {
  voucherType: VoucherTypeKey;
  onRightArowClick: () => void;
}

export const lineCells = ({ totalLines, totalQty, lineAmount }: ItemSummaryTotals) => [
  { title: AppStrings.totalLines, value: totalLines },
  { title: AppStrings.totalQty, value: totalQty },
  { title: AppStrings.lineAmount, value: lineAmount },
];

export const itemsIcon = (voucherType: VoucherTypeKey) =>
  isTypeOfPurchaseOrSale(voucherType) ? AppImages.ITEMS_GRAY_ICON : AppImages.ON_ACCOUNT_INACTIVE;

export const ItemsSummaryResultView = ({ voucherType, onRightArowClick, ...totals }: ItemsSummaryProps) => {
  const cells = isTypeOfPurchaseOrSale(voucherType) ? lineCells(totals) : returnCells(voucherType, totals);
  return (
    <FilledSectionPanel hasArrow icon={itemsIcon(voucherType)} onPress={onRightArowClick}>
      <SectionCells cells={cells} />
    </FilledSectionPanel>
  );
};

const returnCells = (voucherType: VoucherTypeKey, { totalLines, lineAmount }: ItemSummaryTotals) => [
  {
    title: isCreditNoteVoucher(voucherType) ? AppStrings.creditNoteVouchers : AppStrings.debitNoteVouchers,
    value: 'Returns',
  },
  { title: AppStrings.totalLines, value: totalLines },
  { title: AppStrings.totalAmount, value: lineAmount },
];
