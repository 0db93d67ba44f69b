import { connect } from 'react-redux';
import type { AppState } from '@/services/state';
import { whyUntaxed } from '../model/gstBusinessType';
import type { PurchaseSalesVoucherKey } from '../model/voucherConfigurator';
import { ItemsTotalsFooter } from './ItemsTotalsFooter';

/** The totals of the sales or purchase voucher being composed, as they follow each change. */
export const VoucherTotals = connect(
  ({ purchaseVoucherSummary: draft }: AppState, { voucherType }: { voucherType: PurchaseSalesVoucherKey }) => ({
    lineAmount: draft.billLineAmountSum,
    totalTax: draft.billTaxAmount,
    totalAmount: draft.billFinalAmount,
    taxNote: whyUntaxed(voucherType, draft),
  }),
)(ItemsTotalsFooter);
