import { partyAppVoucherActions } from './partyAppVoucherActions';
import { savedVoucherActions } from './savedVoucherActions';
import { voucherListActions } from './voucherListActions';
import { voucherSharingActions } from './voucherSharingActions';

/** All actions on saved vouchers of any type. */
export const voucherActions = {
  ...voucherListActions,
  ...savedVoucherActions,
  ...voucherSharingActions,
  ...partyAppVoucherActions,
};
