import { voucherListActions } from './voucherListActions';

/** Everything that is done with saved vouchers, of whatever type. */
export const voucherActions = { ...voucherListActions };
