import { pick } from 'es-toolkit';
import { roundOff } from '@/utils/roundOff';
import type { CalculationInputs } from '../calculation/types';
import { linesForReturn } from '../calculation/linesForReturn';
import { getGSTBusinessTypeForVoucher } from '../drafts/gstBusinessType';
import type { ReferenceVoucher, ServerVoucher } from '../types';
import { applyIndexNo, mapItemsToStore } from './mapItemsToStore';
import { getDetailsOfVoucher } from './voucherDetails';

const discounts = ['additionalDiscount', 'couponDiscount', 'hasExclusiveDiscount', 'salesDiscounts'] as const;

/**
 * The bill that a note refers to, with its lines as they are offered for return. They are numbered: a returned line names
 * its own by that number.
 */
export const mapReferenceVoucher = (bill: ServerVoucher): ReferenceVoucher => {
  const { party, type: voucherType } = bill;
  const voucherDetails = getDetailsOfVoucher(bill);
  const { lines, missing } = linesForReturn(mapItemsToStore(bill.itemList), {
    ...(pick(bill, discounts) as CalculationInputs),
    gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType, voucherDetails, party }),
    partyState: party?.state,
    branchState: voucherDetails.branch?.state,
  });
  return {
    ...bill,
    items: applyIndexNo(lines),
    returnRoundOff: roundOff(Number(bill.adjustments ?? 0) + missing),
  };
};
