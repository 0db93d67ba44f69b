import { sumOf } from '../calculation/sumOf';
import type { ReferenceVoucher, ReturnOfBill } from '../types';
import { rebates, shareOf } from './noteTotals';
import { hasBilledPrice } from './returnedLines';

type Bill = Pick<ReferenceVoucher, 'items' | 'otherCharges' | 'otherChargesAfterTax'>;

/** Whether the prices and rebates in a note match its bill, which may have been corrected since. */
export const fitsBill = (note: ReturnOfBill, bill: Bill): boolean => {
  const { items = [] } = bill;
  const share = shareOf(note.itemList, items);
  const hasRebates = (list: 'otherCharges' | 'otherChargesAfterTax') => {
    const due = sumOf(rebates(bill[list], share), ({ amount }) => Number(amount));
    const given = sumOf(note[list] ?? [], ({ amount }) => Math.min(Number(amount), 0));
    // Differences below a rupee come from rounding. The last note against the bill makes up for them.
    return Math.abs(due - given) < 1;
  };
  return (
    note.itemList.every((line) => hasBilledPrice(line, items)) &&
    hasRebates('otherCharges') &&
    hasRebates('otherChargesAfterTax')
  );
};
