import { clamp } from 'es-toolkit';
import { roundOff } from '@/utils/roundOff';
import { sumOf } from '../calculation/sumOf';
import type { Amount, OtherCharge, VoucherLineItem } from '../calculation/types';
import type { CreditDebitNoteVoucherDraft, LeftOfBill } from '../types';
import { withTotals } from '../deriveTotals';
import { countByLine } from './returnedLines';

type Draft = CreditDebitNoteVoucherDraft;

const worthOf = (lines: VoucherLineItem[]) => sumOf(lines, ({ lineAmount = 0 }) => lineAmount);

/** The share of a bill's goods that a note returns, by their billed value. */
export const shareOf = (returned: VoucherLineItem[], billed: VoucherLineItem[] = []): number =>
  worthOf(returned) / worthOf(billed) || 0;

/**
 * Whether the note returns all that is left of the goods with a price. False if it returns more than that, which the
 * user is told when saving.
 */
const returnsLast = ({ items, referenceVoucher }: Draft, { quantities }: LeftOfBill): boolean => {
  const returned = countByLine(items);
  const billed = referenceVoucher?.items ?? [];
  const paid = billed.filter(({ lineAmount }) => lineAmount);
  // If all goods were free, the note with the last of them counts.
  return (paid.length > 0 ? paid : billed).every(
    ({ indexNo }) => (returned[Number(indexNo)] ?? 0) === Math.max(quantities[Number(indexNo)], 0),
  );
};

/** Gives back all that is left of the bill, to the paisa, including its GST, charges and round-off. */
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

/**
 * The share of a negative charge. Positive charges such as freight only go back with the last goods, and amounts below
 * a rupee are round-offs, not rebates.
 */
const rebate = (amount: Amount | undefined, share: number): number =>
  Number(amount) <= -1 ? roundOff(Number(amount) * share) : 0;

export const rebates = (charges: OtherCharge[] = [], share: number): OtherCharge[] =>
  charges.map((charge) => ({ ...charge, amount: rebate(charge.amount, share) })).filter(({ amount }) => amount);

/**
 * Recalculates charges and totals after the returned lines have changed. Each note takes off its share of the bill's
 * rebates, and the note that returns the last goods gives back the rest of the bill, so that all notes add up to it.
 * While another note has to be corrected, this rest is unknown.
 */
export const withNoteTotals = (edited: Draft): Draft => {
  const priced = withTotals(edited);
  const { items, referenceVoucher: bill } = priced;
  if (!bill?.left) return priced;
  const isLast = items.length > 0 && returnsLast(priced, bill.left);
  if (isLast && !bill.left.hasOutdatedNotes) return withRest(priced, bill.left);

  const share = shareOf(items, bill.items);
  const note = withTotals({
    ...priced,
    otherCharges: rebates(bill.otherCharges, share),
    otherChargesAfterTax: rebates(bill.otherChargesAfterTax, share),
    adjustments: rebate(bill.adjustments, share),
  });
  // Rounding may exceed what is left by a rupee. A larger excess means that another note has to be corrected first.
  const left = Math.max(bill.left.amount, 0);
  const most = isLast || note.billFinalAmount <= left + 1 ? left : Infinity;
  // If freight was billed, a rebate can exceed the value of the goods.
  const given = clamp(note.billFinalAmount, 0, most);
  const excess = roundOff(note.billFinalAmount - given);
  return excess ? withTotals({ ...note, adjustments: roundOff(note.adjustments - excess) }) : note;
};
