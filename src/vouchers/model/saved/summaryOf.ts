import { navigationActions } from '@/navigation/navigationActions';
import type { ValueOf } from '@/resources/AppConstants';
import { isCreditDebitVoucher, isJournal, isSettlementKey, isTypeOfPurchaseOrSale } from '../voucherConfigurator';

interface Shown {
  mode: ValueOf<'VOUCHER_DETAIL_MODE'>;
  selectedVoucherId?: string;
  voucherNo?: string;
  totalAmount?: string;
  voucherSubType?: string;
  sharedStatusId?: string;
}

/** Opens the summary screen of the type's family; nothing for a type that has no such screen. */
export const summaryOf = (voucherType: string, shown: Shown) => {
  if (isTypeOfPurchaseOrSale(voucherType))
    return navigationActions.showPurchaseVoucherSummary({ ...shown, voucherType });
  if (isSettlementKey(voucherType)) return navigationActions.showReceiptVoucherSummary({ ...shown, voucherType });
  if (isCreditDebitVoucher(voucherType)) {
    return navigationActions.showCreditDebitNoteVoucherSummary({ ...shown, voucherType });
  }
  return isJournal(voucherType) ? navigationActions.showJournalVoucherSummary({ ...shown, voucherType }) : undefined;
};
