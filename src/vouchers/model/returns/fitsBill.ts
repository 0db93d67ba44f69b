import { sumOf } from '../calculation/sumOf';
import type { ReferenceVoucher, ReturnOfBill } from '../types';
import { rebates, shareOf } from './noteTotals';
import { givesBackAsBilled } from './returnedLines';

type Bill = Pick<ReferenceVoucher, 'items' | 'otherCharges' | 'otherChargesAfterTax'>;

/** Whether a note gives back what its goods are billed at now, also when the bill has been corrected, with their rebates. */
export const fitsBill = (note: ReturnOfBill, bill: Bill): boolean => {
  const { items = [] } = bill;
  const share = shareOf(note.itemList, items);
  const hasRebates = (list: 'otherCharges' | 'otherChargesAfterTax') => {
    const due = sumOf(rebates(bill[list], share), ({ amount }) => Number(amount));
    const given = sumOf(note[list] ?? [], ({ amount }) => Math.min(Number(amount), 0));
    // The last note takes what rounding has left of them.
    return Math.abs(due - given) < 1;
  };
  return (
    note.itemList.every((line) => givesBackAsBilled(line, items)) &&
    hasRebates('otherCharges') &&
    hasRebates('otherChargesAfterTax')
  );
};
