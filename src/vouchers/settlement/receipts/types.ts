import type { SettledVoucher } from '../../model/types';

/** A voucher that a receipt or payment can settle or has settled; then with the amount. */
export interface AgainstVoucherRow extends SettledVoucher {
  party?: { address?: string };
}
