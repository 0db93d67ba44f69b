import { sumBy } from 'es-toolkit';
import { AppConstants, type ValueOf } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { convertToCurrency } from '@/utils/format';
import type { ItemSummaryTotals } from '../model/drafts/lineSelection';
import type { VoucherAccountLine } from '../model/types';
import {
  isCreditDebitVoucher,
  isJournal,
  isTypeOfPurchaseOrSale,
  type VoucherTypeKey,
} from '../model/voucherConfigurator';
import { CombineSummaryGrid } from './CombineSummaryGrid';
import { ItemsSummaryResultView } from './ItemsSummaryResultView';
import { JournalTotalsRow } from './JournalTotalsRow';
import { SectionTouchable } from './SectionTouchable';
import { UnfilledSectionRow } from './UnfilledSectionRow';

interface ItemsSectionProps {
  /** The totals of the lines, or the account lines of a journal. Absent while the voucher has no lines. */
  itemsData?: ItemSummaryTotals | VoucherAccountLine[];
  canEdit: boolean;
  onPress: () => void;
  voucherType: VoucherTypeKey;
  voucherMode?: ValueOf<'VOUCHER_DETAIL_MODE'>;
  /** Only for a bill that was combined from other vouchers. */
  combineDetailData?: { date: string; totalVouchers: number };
}

/** Totals of a voucher's lines. A tap opens the lines, even if they can't be edited. */
export const ItemsSection = ({
  itemsData,
  canEdit,
  onPress,
  voucherType,
  voucherMode,
  combineDetailData,
}: ItemsSectionProps) => {
  if (!itemsData) {
    if (!canEdit) return null;
    return (
      <SectionTouchable onPress={onPress}>
        <UnfilledSectionRow {...unfilledRow(voucherType)} />
      </SectionTouchable>
    );
  }
  if (Array.isArray(itemsData)) {
    return (
      <JournalTotalsRow image={AppImages.ON_ACCOUNT_INACTIVE} onRowPress={onPress} values={journalTotals(itemsData)} />
    );
  }
  const summary = { ...itemsData, voucherType, onRightArowClick: onPress };
  return voucherMode === AppConstants.VOUCHER_DETAIL_MODE.COMBINE ? (
    <CombineSummaryGrid {...summary} {...combineDetailData} canEdit={canEdit} />
  ) : (
    <ItemsSummaryResultView {...summary} />
  );
};

const unfilledRow = (voucherType: VoucherTypeKey) => {
  const { ADD_ITEMS_DETAILS, ON_ACCOUNT_ACTIVE } = AppImages;
  if (isTypeOfPurchaseOrSale(voucherType)) return { title: AppStrings.addLine, icon: ADD_ITEMS_DETAILS };
  if (isCreditDebitVoucher(voucherType)) return { title: AppStrings.addReturnOfItems, icon: ON_ACCOUNT_ACTIVE };
  return { title: isJournal(voucherType) ? AppStrings.addLine : '', icon: ON_ACCOUNT_ACTIVE };
};

const journalTotals = (lines: VoucherAccountLine[]) => [
  { title: AppStrings.totalLines, value: lines.length },
  { title: 'Credit', value: convertToCurrency(sumBy(lines, ({ creditAmount }) => Number(creditAmount ?? 0))) },
  { title: 'Debit', value: convertToCurrency(sumBy(lines, ({ debitAmount }) => Number(debitAmount ?? 0))) },
];
