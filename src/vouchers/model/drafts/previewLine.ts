import { priceLine } from '../calculation/calculateLineItem';
import type { VoucherLineItem } from '../calculation/types';
import type { CreditDebitNoteVoucherDraft, PurchaseSalesVoucherDraft } from '../types';
import { valuesOf } from './deriveTotals';
import { addOrUpdateItem, withTotals as withNoteTotals } from './noteDraftState';
import { addOrUpdateItemInState, withTotals } from './purchaseSalesDraftState';

export interface LinePreview {
  /** The line with its prices, ready to be added. */
  item: VoucherLineItem;
  /** What the whole voucher would come to. */
  lineAmount: number;
  totalTax: number;
  totalAmount: number;
}

/** Prices a line that is still being typed, and the voucher as it would be with it. */
export const previewLine = (
  draft: PurchaseSalesVoucherDraft | CreditDebitNoteVoucherDraft,
  line: VoucherLineItem,
): LinePreview => {
  const totals =
    'vouchersToCombine' in draft
      ? withTotals(addOrUpdateItemInState(draft, line), draft)
      : withNoteTotals(addOrUpdateItem(draft, line), draft);
  return {
    item: priceLine(line, valuesOf(draft)),
    lineAmount: totals.lineAmountSum,
    totalTax: totals.billTaxAmount,
    totalAmount: totals.billFinalAmount,
  };
};
