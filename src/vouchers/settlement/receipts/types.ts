import type { SettledVoucher } from '../../model/types';

/** A voucher that a receipt or payment can settle. `amount` is set once it does. */
export interface AgainstVoucherRow extends SettledVoucher {
  party?: { address?: string };
}
