import type { VoucherAccountLine } from './types';

/** How a particular is booked: on account of its ledger account, or against open vouchers of it. */
export type ParticularMethod = 'onAccount' | 'againstVoucher';

/** Saved lines name it by its code or, older ones, as a text for the eye. */
const methods = new Map<string | undefined, ParticularMethod>([
  ['onAccount', 'onAccount'],
  ['On Account', 'onAccount'],
  ['againstVoucher', 'againstVoucher'],
  ['Against Voucher', 'againstVoucher'],
]);

export const methodOf = ({ adjustmentMethod }: VoucherAccountLine): ParticularMethod | undefined =>
  methods.get(adjustmentMethod);
