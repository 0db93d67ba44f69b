import type { VoucherLineItem } from '../calculation/types';
import { voucherCalculation } from '../calculation/voucherCalculation';
import type { CreditDebitNoteVoucherDraft, PurchaseSalesVoucherDraft } from '../types';
import { deriveTotals } from './deriveTotals';
import { addOrUpdateItem } from './noteDraftState';
import { priceLine, termsOf } from './priceLines';
import { addOrUpdateItemInState } from './purchaseSalesDraftState';

export interface LinePreview {
  /** The line with its prices, ready to be added. */
  item: VoucherLineItem;
  /** What the whole voucher would come to. */
  lineAmount: number;
  totalTax: number;
  totalAmount: number;
}

/** No voucher has this number. */
const key = 'PREVIEW';

/**
 * Prices a line that is still being typed, and the voucher as it would be with it. Neither the draft nor its calculation
 * learns of the line, so that nothing has to be taken back when the user leaves without adding it.
 */
export const previewLine = (
  draft: PurchaseSalesVoucherDraft | CreditDebitNoteVoucherDraft,
  line: VoucherLineItem,
): LinePreview => {
  const changed = 'vouchersToCombine' in draft ? addOrUpdateItemInState(draft, line) : addOrUpdateItem(draft, line);
  if (!voucherCalculation.hasCalculation(key)) voucherCalculation.initVoucherCalculation(key);
  const totals = deriveTotals(changed, key, draft)!;
  return {
    item: priceLine(line, termsOf(draft)),
    lineAmount: totals.lineAmountSum,
    totalTax: totals.billTaxAmount,
    totalAmount: totals.billFinalAmount,
  };
};
