import type { SettledVoucher } from '../../model/types';

/** A voucher that a receipt or payment can settle or has settled; then with the amount. */
export interface AgainstVoucherRow extends SettledVoucher {
  party?: { address?: string };
}

/** How a particular is booked: on account of its ledger account, or against open vouchers of it. */
export type ParticularMethod = 'onAccount' | 'againstVoucher';
