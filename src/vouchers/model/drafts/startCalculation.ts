import type { CalculationKey } from '../calculation/types';
import type { CalculatedDraft } from '../types';
import { voucherCalculation } from '../calculation/voucherCalculation';

/**
 * Starts the calculation of a draft anew. Whether there is GST at all is said by the draft's own business type, never by
 * its party's: a sale to an unregistered customer bears GST.
 */
export const startCalculation = (key: CalculationKey, draft: CalculatedDraft): void => {
  const { party, voucherDetails } = draft;
  voucherCalculation.initVoucherCalculation(
    key,
    draft.items,
    draft.additionalDiscount,
    draft.hasExclusiveDiscount,
    draft.salesDiscounts,
    draft.couponDiscount,
    draft.otherCharges,
    party?.refId || party?.id,
    draft.gstBusinessType,
    draft.otherChargesAfterTax,
    draft.adjustments,
    party?.state ?? '',
    voucherDetails.branch?.state ?? '',
  );
};
