import { pick } from 'es-toolkit';
import type { CalculationInputs, VoucherLineItem } from '../calculation/types';
import type { PurchaseSalesVoucherDraft } from '../types';
import { type CalculationKey, voucherCalculation } from '../calculation/voucherCalculation';

type ChangeableField = 'otherCharges' | 'otherChargesAfterTax' | 'additionalDiscount' | 'hasExclusiveDiscount';

/** The last line and the values of the whole voucher, as arguments for `updateNPMWithOtherValueChange`. */
export interface OtherValueUpdate {
  npmItem: VoucherLineItem;
  npmPayload: CalculationInputs;
}

/**
 * Reports a changed list of charges to `voucherCalculation`. To apply it, or a changed discount, pass the result to
 * `updateNPMWithOtherValueChange`; a voucher without lines gives no result. The app's own drafts use `deriveTotals`
 * instead.
 */
export const getNPMOtherValueUpdatePayload = <Field extends ChangeableField>(
  field: Field,
  draft: PurchaseSalesVoucherDraft,
  value: PurchaseSalesVoucherDraft[Field],
  key: CalculationKey,
): OtherValueUpdate | undefined => {
  const changed: PurchaseSalesVoucherDraft = { ...draft, [field]: value };
  if (field === 'otherCharges') voucherCalculation.calculateOtherChargesSum(key, changed.otherCharges);
  if (field === 'otherChargesAfterTax') {
    voucherCalculation.calculateOtherChargesAfterTaxSum(key, changed.otherChargesAfterTax);
  }

  const line = changed.items.at(-1);
  if (!line) return undefined;
  const partyState = changed.party?.state ?? '';
  const branchState = changed.voucherDetails.branch?.state ?? '';
  const { gstBusinessType } = changed;
  return {
    npmItem: {
      ...line,
      ...voucherCalculation.calculateLineItem(line, gstBusinessType, line.unit, line.unit, partyState, branchState),
    },
    npmPayload: {
      ...pick(changed, ['additionalDiscount', 'hasExclusiveDiscount', 'salesDiscounts', 'couponDiscount']),
      gstBusinessType,
      partyState,
      branchState,
    },
  };
};
