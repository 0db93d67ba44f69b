import { priceLine } from '../calculation/calculateLineItem';
import type { VoucherLineItem } from '../calculation/types';
import type { CreditDebitNoteVoucherDraft, PurchaseSalesVoucherDraft } from '../types';
import { valuesOf } from '../deriveTotals';
import { addOrUpdateItem } from './noteDraftState';
import { withNoteTotals } from '../returns/noteTotals';
import { addOrUpdateItemInState, updateTotals } from './purchaseSalesDraftState';
import { withBilledPrice } from '../returns/returnedLines';

export interface LinePreview {
  /** The line with its prices, ready to be added. */
  item: VoucherLineItem;
  /** Totals of the whole voucher with this line. */
  lineAmount: number;
  totalTax: number;
  totalAmount: number;
}

/** Prices a line while the user is still typing it, and calculates the totals that the voucher would have with it. */
export const previewLine = (
  draft: PurchaseSalesVoucherDraft | CreditDebitNoteVoucherDraft,
  line: VoucherLineItem,
): LinePreview => {
  const [item, totals] =
    'vouchersToCombine' in draft
      ? [line, updateTotals(addOrUpdateItemInState(draft, line), draft)]
      : [withBilledPrice(line, draft.referenceVoucher?.items), withNoteTotals(addOrUpdateItem(draft, line))];
  return {
    item: priceLine(item, valuesOf(draft)),
    lineAmount: totals.lineAmountSum,
    totalTax: totals.billTaxAmount,
    totalAmount: totals.billFinalAmount,
  };
};
