import type { VoucherAccountLine } from './types';

/** How a particular of a receipt or payment is settled: on account, or against open vouchers. */
export type ParticularMethod = 'onAccount' | 'againstVoucher';

/** Saved lines contain the method as a code; older ones contain its display text. */
const methods = new Map<string | undefined, ParticularMethod>([
  ['onAccount', 'onAccount'],
  ['On Account', 'onAccount'],
  ['againstVoucher', 'againstVoucher'],
  ['Against Voucher', 'againstVoucher'],
]);

export const methodOf = ({ adjustmentMethod }: VoucherAccountLine): ParticularMethod | undefined =>
  methods.get(adjustmentMethod);
