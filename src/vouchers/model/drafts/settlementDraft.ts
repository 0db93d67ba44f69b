import type { AppState } from '@/services/state';
import type { ReceiptPaymentVoucherDraft } from '../types';
import type { SettlementKey } from '../voucherConfigurator';

/** The receipt or the payment being composed. */
export const settlementDraft = (
  { receiptVoucherSummary, paymentsVoucherSummary }: Pick<AppState, 'receiptVoucherSummary' | 'paymentsVoucherSummary'>,
  voucherType: SettlementKey,
): ReceiptPaymentVoucherDraft => (voucherType === 'RECEIPT' ? receiptVoucherSummary : paymentsVoucherSummary);
