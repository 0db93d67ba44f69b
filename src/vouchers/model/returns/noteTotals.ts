import { clamp } from 'es-toolkit';
import { roundOff } from '@/utils/roundOff';
import { sumOf } from '../calculation/sumOf';
import type { Amount, OtherCharge, VoucherLineItem } from '../calculation/types';
import type { CreditDebitNoteVoucherDraft, LeftOfBill } from '../types';
import { withTotals } from '../deriveTotals';
import { countByLine } from './returnedLines';

type Draft = CreditDebitNoteVoucherDraft;

const worthOf = (lines: VoucherLineItem[]) => sumOf(lines, ({ lineAmount = 0 }) => lineAmount);

/** The part of a bill's goods that a note returns, by value: 0.5 is half of them. */
export const shareOf = (returned: VoucherLineItem[], billed: VoucherLineItem[] = []): number =>
  worthOf(returned) / worthOf(billed) || 0;

/**
 * Whether the note returns all remaining goods that were paid for. False if it returns more than remain, which is
 * reported when the user saves the note.
 */
const returnsLast = ({ items, referenceVoucher }: Draft, { quantities }: LeftOfBill): boolean => {
  const returned = countByLine(items);
  const billed = referenceVoucher?.items ?? [];
  const paid = billed.filter(({ lineAmount }) => lineAmount);
  // If all goods of the bill were free, the free ones count.
  return (paid.length > 0 ? paid : billed).every(
    ({ indexNo }) => (returned[Number(indexNo)] ?? 0) === Math.max(quantities[Number(indexNo)], 0),
  );
};

/** Makes the note give back exactly what is left of the bill, including its GST, charges and round-off. */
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
 * The note's share of a rebate, which is a negative charge. Positive charges such as freight are only given back with
 * the last goods. Negative amounts below a rupee are round-offs, not rebates.
 */
const rebate = (amount: Amount | undefined, share: number): number =>
  Number(amount) <= -1 ? roundOff(Number(amount) * share) : 0;

export const rebates = (charges: OtherCharge[] = [], share: number): OtherCharge[] =>
  charges.map((charge) => ({ ...charge, amount: rebate(charge.amount, share) })).filter(({ amount }) => amount);

/**
 * Recalculates charges and totals after the returned lines have changed. Each note deducts its share of the bill's
 * rebates. The note that returns the last goods gives back whatever is left of the bill, so that all notes together
 * equal it. This rest is unknown while another note has to be corrected.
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
  // Because of rounding, the note may exceed what is left of the bill by up to a rupee. If it exceeds it by more,
  // another note has to be corrected first.
  const left = Math.max(bill.left.amount, 0);
  const most = isLast || note.billFinalAmount <= left + 1 ? left : Infinity;
  // The rebate can be higher than the value of the goods if freight was billed too. The note then gives back nothing.
  const given = clamp(note.billFinalAmount, 0, most);
  const excess = roundOff(note.billFinalAmount - given);
  return excess ? withTotals({ ...note, adjustments: roundOff(note.adjustments - excess) }) : note;
};
