import { connect } from 'react-redux';
import type { AppState } from '@/services/state';
import { whyUntaxed } from '../model/gstBusinessType';
import type { PurchaseSalesVoucherKey } from '../model/voucherConfigurator';
import { ItemsTotalsFooter } from './ItemsTotalsFooter';

/** Shows the current totals of the sales or purchase voucher that the user is editing. */
export const VoucherTotals = connect(
  ({ purchaseVoucherSummary: draft }: AppState, { voucherType }: { voucherType: PurchaseSalesVoucherKey }) => ({
    lineAmount: draft.billLineAmountSum,
    totalTax: draft.billTaxAmount,
    totalAmount: draft.billFinalAmount,
    taxNote: whyUntaxed(voucherType, draft),
  }),
)(ItemsTotalsFooter);
