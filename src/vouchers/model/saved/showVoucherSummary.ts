import { navigationActions } from '@/navigation/navigationActions';
import type { ValueOf } from '@/resources/AppConstants';
import { isNoteKey, isSettlementKey, isTypeOfPurchaseOrSale } from '../voucherConfigurator';

interface Shown {
  mode: ValueOf<'VOUCHER_DETAIL_MODE'>;
  selectedVoucherId?: string;
  voucherNo?: string;
  voucherSubType?: string;
  sharedStatusId?: string;
}

/** The action that opens the summary screen for a voucher type; undefined if the type has none. */
export const showVoucherSummary = (voucherType: string, shown: Shown) => {
  if (isTypeOfPurchaseOrSale(voucherType))
    return navigationActions.showPurchaseVoucherSummary({ ...shown, voucherType });
  if (isSettlementKey(voucherType)) return navigationActions.showReceiptVoucherSummary({ ...shown, voucherType });
  if (isNoteKey(voucherType)) return navigationActions.showCreditDebitNoteVoucherSummary({ ...shown, voucherType });
  return voucherType === 'JOURNAL' ? navigationActions.showJournalVoucherSummary({ ...shown, voucherType }) : undefined;
};
