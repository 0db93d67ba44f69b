import type { VoucherValues } from './calculation/types';
import { calculateVoucher } from './calculation/totals';
import type { CalculatedDraft } from './types';

/**
 * The values from which the totals of a draft are calculated. The draft's own `gstBusinessType` decides whether it has
 * GST, not the party's: a sale to an unregistered customer has GST too. A note gives back the GST of its bill, even if
 * the branch has another GST registration or state today.
 */
export const valuesOf = (draft: CalculatedDraft): VoucherValues => ({
  ...draft,
  partyState: draft.party?.state ?? '',
  branchState: draft.voucherDetails.branch?.state ?? '',
  ...draft.referenceVoucher?.billedGst,
});

/** The lines of a draft with their prices, and all its totals. */
export const deriveTotals = (draft: CalculatedDraft) => {
  const { buckets, ...totals } = calculateVoucher(valuesOf(draft));
  return totals;
};

export const withTotals = <Draft extends CalculatedDraft>(draft: Draft): Draft => ({
  ...draft,
  ...deriveTotals(draft),
});
