import { clamp } from 'es-toolkit';
import { roundOff } from '@/utils/roundOff';
import { sumOf } from '../calculation/sumOf';
import type { Amount, OtherCharge, VoucherLineItem } from '../calculation/types';
import type { CreditDebitNoteVoucherDraft, LeftOfBill } from '../types';
import { withTotals } from '../deriveTotals';
import { countByLine } from './returnedLines';

type Draft = CreditDebitNoteVoucherDraft;

const worthOf = (lines: VoucherLineItem[]) => sumOf(lines, ({ lineAmount = 0 }) => lineAmount);

/** How much of its bill's goods a note returns, by what they were billed at. */
export const shareOf = (returned: VoucherLineItem[], billed: VoucherLineItem[] = []): number =>
  worthOf(returned) / worthOf(billed) || 0;

/** Whether nothing that has cost anything stays with the party. Who returns more than is left is told so at SAVE. */
const returnsLast = ({ items, referenceVoucher }: Draft, { quantities }: LeftOfBill): boolean => {
  const returned = countByLine(items);
  const billed = referenceVoucher?.items ?? [];
  const paid = billed.filter(({ lineAmount }) => lineAmount);
  // Of goods that were all free, the last piece counts as well.
  return (paid.length > 0 ? paid : billed).every(
    ({ indexNo }) => (returned[Number(indexNo)] ?? 0) === Math.max(quantities[Number(indexNo)], 0),
  );
};

/** All that is left of the bill, to the paisa: its GST, freight and round-off, too. */
const withRest = (
  draft: Draft,
  { amount, tax, billTaxAmount, otherCharges, otherChargesAfterTax }: LeftOfBill,
): Draft => {
  const note = withTotals({ ...draft, otherCharges, otherChargesAfterTax, adjustments: 0 });
  const exact = Number(note.billAmountBeforeTax) + billTaxAmount + note.otherChargesAfterTaxTotal;
  const billFinalAmount = Math.max(amount, 0);
  const adjustments = roundOff(billFinalAmount - exact);
  return { ...note, tax, billTaxAmount, adjustments, billFinalAmount, dueAmount: billFinalAmount };
};

/** Freight has been paid for, and a round-off is no rebate. */
const rebate = (amount: Amount | undefined, share: number): number =>
  Number(amount) <= -1 ? roundOff(Number(amount) * share) : 0;

export const rebates = (charges: OtherCharge[] = [], share: number): OtherCharge[] =>
  charges.map((charge) => ({ ...charge, amount: rebate(charge.amount, share) })).filter(({ amount }) => amount);

/**
 * Brings charges and totals in step with the returned lines. What the bill was lowered by goes back in proportion to the
 * goods, and the note that returns the last of them gives back the rest of the bill: all notes together give back what was
 * billed. While another one has to be corrected, nobody knows what that rest is.
 */
export const withReturns = (edited: Draft): Draft => {
  const priced = withTotals(edited);
  const { items, referenceVoucher: bill } = priced;
  if (!bill?.left) return priced;
  const isLast = items.length > 0 && returnsLast(priced, bill.left);
  if (isLast && !bill.left.isDisputed) return withRest(priced, bill.left);

  const share = shareOf(items, bill.items);
  const note = withTotals({
    ...priced,
    otherCharges: rebates(bill.otherCharges, share),
    otherChargesAfterTax: rebates(bill.otherChargesAfterTax, share),
    adjustments: rebate(bill.adjustments, share),
  });
  // Rounding may bring a rupee more than is left. If it is more, another note has to be put right before this one.
  const left = Math.max(bill.left.amount, 0);
  const most = isLast || note.billFinalAmount <= left + 1 ? left : Infinity;
  // Where freight was billed, a rebate may exceed the goods.
  const given = clamp(note.billFinalAmount, 0, most);
  const excess = roundOff(note.billFinalAmount - given);
  return excess ? withTotals({ ...note, adjustments: roundOff(note.adjustments - excess) }) : note;
};
