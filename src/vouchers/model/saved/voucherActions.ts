import { partyAppVoucherActions } from './partyAppVoucherActions';
import { savedVoucherActions } from './savedVoucherActions';
import { voucherListActions } from './voucherListActions';
import { voucherSharingActions } from './voucherSharingActions';

/** Everything that is done with saved vouchers, of whatever type. */
export const voucherActions = {
  ...voucherListActions,
  ...savedVoucherActions,
  ...voucherSharingActions,
  ...partyAppVoucherActions,
};
