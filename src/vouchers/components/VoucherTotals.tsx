import { connect } from 'react-redux';
import type { AppState } from '@/services/state';
import { ItemsTotalsFooter } from './ItemsTotalsFooter';

/** The totals of the sales or purchase voucher being composed, as they follow each change. */
export const VoucherTotals = connect(({ purchaseVoucherSummary: draft }: AppState) => ({
  lineAmount: draft.billLineAmountSum,
  totalTax: draft.billTaxAmount,
  totalAmount: draft.billFinalAmount,
}))(ItemsTotalsFooter);
