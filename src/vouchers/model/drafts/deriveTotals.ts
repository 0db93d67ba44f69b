import { pick } from 'es-toolkit';
import type { CalculationKey } from '../calculation/types';
import { voucherCalculation } from '../calculation/voucherCalculation';
import type { CalculatedDraft } from '../types';
import { priceLines, termsOf } from './priceLines';

/**
 * What the calculation makes of the draft after a change. It follows the draft first, so that the totals are always those
 * of the draft's own lines and values, whether or not a screen has told it of the change. Nothing, when the key has no
 * calculation.
 */
export const deriveTotals = (draft: CalculatedDraft, key: CalculationKey, draftBefore: CalculatedDraft) => {
  if (!voucherCalculation.hasCalculation(key)) return undefined;

  const { adjustments } = draft;
  const terms = termsOf(draft);
  const priced = priceLines(draft.items, terms, draftBefore.items);

  voucherCalculation.updateAdjustments(key, adjustments);
  voucherCalculation.calculateOtherChargesSum(key, draft.otherCharges);
  const otherChargesAfterTaxTotal = voucherCalculation.calculateOtherChargesAfterTaxSum(
    key,
    draft.otherChargesAfterTax,
  );
  voucherCalculation.follow(key, priced.lines, {
    ...pick(draft, ['additionalDiscount', 'hasExclusiveDiscount', 'salesDiscounts', 'couponDiscount']),
    ...terms,
  });

  const billFinalAmount = voucherCalculation.getBillFinalAmount(key);
  const billTaxAmount = voucherCalculation.getTaxSum(key);
  return {
    items: priced.lines,
    billFinalAmount,
    dueAmount: billFinalAmount,
    billItemsPrice: priced.qtySellPrice,
    billDiscountAmount: voucherCalculation.getLineDiscountSum(key),
    billTaxAmount,
    billAmountBeforeTax: billFinalAmount - billTaxAmount - adjustments - otherChargesAfterTaxTotal,
    billLineAmountSum: priced.lineAmount,
    lineAmountSum: priced.lineAmount,
    lineItemQtySum: priced.qty,
    otherChargesAfterTaxTotal,
    tax: voucherCalculation.getTaxBreakUpByHsn(key, terms.partyState, terms.branchState),
  };
};
