import { pick } from 'es-toolkit';
import type { CalculationKey } from '../calculation/types';
import { type PricedLines, priceLines } from './priceLines';
import { startCalculation } from './startCalculation';
import type { CalculatedDraft } from '../types';
import { voucherCalculation } from '../calculation/voucherCalculation';

/** For a key that is known to have a calculation. */
export const figure = <Figure>(result: Figure | Error): Figure => {
  if (result instanceof Error) throw result;
  return result;
};

/**
 * The calculation follows the draft, so that its totals are always those of the draft's own lines and values. Screens
 * feed it a changed line before the draft gets it. Where lines have changed without that, as when a purchase loses them
 * with its party, it starts anew.
 */
const bringInStep = (key: CalculationKey, draft: CalculatedDraft, { lines, terms, ...sums }: PricedLines): void => {
  voucherCalculation.calculateOtherChargesSum(key, draft.otherCharges);
  voucherCalculation.calculateOtherChargesAfterTaxSum(key, draft.otherChargesAfterTax);
  voucherCalculation.updateNPMWithOtherValueChange(key, lines.at(-1), {
    ...pick(draft, ['additionalDiscount', 'hasExclusiveDiscount', 'salesDiscounts', 'couponDiscount']),
    ...terms,
  });
  const hasTheseLines =
    voucherCalculation.getLineAmountSum(key) === sums.lineAmount &&
    voucherCalculation.getQtySellPriceSum(key) === sums.qtySellPrice;
  if (!hasTheseLines) startCalculation(key, { ...draft, items: lines });
};

/** What the calculation makes of the draft after a change. Nothing, when the key has no calculation. */
export const deriveTotals = (draft: CalculatedDraft, key: CalculationKey, draftBefore: CalculatedDraft) => {
  const { gstBusinessType, adjustments } = draft;
  if (voucherCalculation.updateAdjustments(key, adjustments) instanceof Error) return undefined;

  const partyState = draft.party?.state ?? '';
  const branchState = draft.voucherDetails.branch?.state ?? '';
  const priced = priceLines(draft.items, { gstBusinessType, partyState, branchState }, draftBefore.items);
  bringInStep(key, draft, priced);

  const billFinalAmount = figure(voucherCalculation.getBillFinalAmount(key));
  const billTaxAmount = figure(voucherCalculation.getTaxSum(key));
  const otherChargesAfterTaxTotal = figure(
    voucherCalculation.calculateOtherChargesAfterTaxSum(key, draft.otherChargesAfterTax),
  );
  return {
    items: priced.lines,
    billFinalAmount,
    dueAmount: billFinalAmount,
    billItemsPrice: priced.qtySellPrice,
    billDiscountAmount: figure(voucherCalculation.getLineDiscountSum(key)),
    billTaxAmount,
    billAmountBeforeTax: billFinalAmount - billTaxAmount - adjustments - otherChargesAfterTaxTotal,
    billLineAmountSum: priced.lineAmount,
    lineAmountSum: priced.lineAmount,
    lineItemQtySum: priced.qty,
    otherChargesAfterTaxTotal,
    tax: figure(voucherCalculation.getTaxBreakUpByHsn(key, partyState, branchState)),
  };
};
