import { pick } from 'es-toolkit';
import { roundOff } from '@/utils/roundOff';
import type { CalculationInputs } from '../calculation/types';
import { withOwnDiscounts } from '../calculation/ownDiscounts';
import { sumOf } from '../calculation/sumOf';
import { getGSTBusinessTypeForVoucher } from '../drafts/gstBusinessType';
import { countItems } from '../drafts/lineSelection';
import type { ReferenceVoucher, ServerVoucher } from '../types';
import { applyIndexNo, mapItemsToStore } from './mapItemsToStore';
import { getDetailsOfVoucher } from './voucherDetails';

const discounts = ['additionalDiscount', 'couponDiscount', 'hasExclusiveDiscount', 'salesDiscounts'] as const;

/**
 * The bill that a note refers to, with its lines as they are offered for return. They are numbered: a returned line names
 * its own by that number. What the note itself gave back, once it is saved, is still left to it.
 */
export const mapReferenceVoucher = (bill: ServerVoucher, noteId?: string): ReferenceVoucher => {
  const { party, type: voucherType } = bill;
  const voucherDetails = getDetailsOfVoucher(bill);
  const { lines, billed } = withOwnDiscounts(mapItemsToStore(bill.itemList), {
    ...(pick(bill, discounts) as CalculationInputs),
    gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType, voucherDetails, party }),
    partyState: party?.state,
    branchState: voucherDetails.branch?.state,
  });
  const otherNotes = (bill.returns ?? []).filter(({ id }) => id !== noteId);
  const givenBack = sumOf(otherNotes, ({ billFinalAmount }) => billFinalAmount);
  return {
    ...bill,
    items: applyIndexNo(lines),
    left: {
      amount: roundOff(billed + Number(bill.adjustments ?? 0) - givenBack),
      quantities: countItems([
        ...lines,
        ...otherNotes.flatMap(({ itemList }) => itemList.map((line) => ({ ...line, qty: -Number(line.qty) }))),
      ]),
      notes: otherNotes.length + 1,
    },
  };
};
