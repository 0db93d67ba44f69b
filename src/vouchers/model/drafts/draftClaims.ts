import { isCreditDebitVoucher, isTypeOfPurchaseOrSale } from '../voucherConfigurator';

/** Who cleared or loaded each draft last. */
let claims = new Map<string, object>();

/** The six sales and purchase types share one draft, and so do the two notes. */
const draftOf = (voucherType: string): string => {
  if (isTypeOfPurchaseOrSale(voucherType)) return 'purchaseVoucherSummary';
  return isCreditDebitVoucher(voucherType) ? 'creditNoteVoucherSummary' : voucherType;
};

/** Whether the draft still holds the voucher that it holds, or waits for, now. */
export const sinceDraftClaim = (voucherType: string): (() => boolean) => {
  const draft = draftOf(voucherType);
  const then = claims;
  const claim = claims.get(draft);
  return () => claims === then && claims.get(draft) === claim;
};

/**
 * Whoever clears or loads the draft of a type claims it. The returned question is answered with false once somebody
 * else has: a saved voucher that arrives late must not fill the new one that the user has begun meanwhile.
 */
export const claimDraft = (voucherType: string): (() => boolean) => {
  claims.set(draftOf(voucherType), {});
  return sinceDraftClaim(voucherType);
};

/** The same for all drafts at once. */
export const claimAllDrafts = (): (() => boolean) => {
  const own = new Map<string, object>();
  claims = own;
  return () => claims === own;
};
