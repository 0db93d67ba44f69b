import type { SettledVoucher } from '../../model/types';

/** A voucher that a receipt or payment can settle. `amount` is the settled part, once the user has entered it. */
export interface AgainstVoucherRow extends SettledVoucher {
  party?: { address?: string };
}
