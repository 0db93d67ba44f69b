import { useState } from 'react';
import { navigationActions } from '@/navigation/navigationActions';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { IMoreMenuDropDown } from '@/ui/headers/IMoreMenuDropDown';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import { savedVoucherActions } from '../model/saved/savedVoucherActions';
import type { VoucherTypeKey } from '../model/voucherConfigurator';

const { SHARE, DELETE, PRINT_PREVIEW } = AppConstants.VOUCHER_ACTIONS;
const { READ_LOCK, READ_UNLOCK, UPDATE_LOCK, UPDATE_UNLOCK } = AppConstants.VOUCHER_READ_UPDATE_LOCK_ACTIONS;

/** The party or ledger account that a voucher is shared with. */
export interface VoucherRecipient {
  partyId?: string;
  accountId?: string | null;
}

interface SavedVoucherMenuProps {
  voucherId?: string;
  voucherType: VoucherTypeKey;
  voucherNo?: string;
  totalAmount: string;
  /** Absent when there is nobody to share with. */
  recipient?: VoucherRecipient;
  /** Called before the voucher is deleted or locked. */
  onChange: () => void;
  /** Called after the request to delete or lock the voucher. `failure` says why it was refused. */
  onChanged: (failure?: string) => void;
  dispatch: AppDispatch;
}

const Menu = ({
  voucherId = '',
  voucherType,
  voucherNo,
  totalAmount,
  recipient,
  onChange,
  onChanged,
  dispatch,
}: SavedVoucherMenuProps) => {
  const [isAsking, setAsking] = useState(false);
  const completion = { onActionComplete: onChanged };

  const share = () => {
    if (!recipient) return;
    const voucherDetails = { voucherNo, totalAmount };
    dispatch(
      navigationActions.showVoucherShareScreen({
        ...recipient,
        voucherIds: [voucherId],
        type: voucherType,
        voucherDetails,
      }),
    );
  };
  const confirmDeletion = () => {
    setAsking(false);
    onChange();
    dispatch(savedVoucherActions.voucherDeleteAction({ ...completion, voucherId }));
  };
  /** `action` is the text of the menu entry, which says what to lock or unlock. */
  const changeLock = (action: string) => {
    onChange();
    dispatch(savedVoucherActions.voucherReadUpdateLockAction({ ...completion, action, voucherIds: [voucherId] }));
  };
  const print = () => dispatch(navigationActions.showDocumentViewerScreen({ pdfData: { voucherId: [voucherId] } }));

  return (
    <>
      <IMoreMenuDropDown
        dropDownData={[
          { title: SHARE, action: share },
          { title: DELETE, action: () => setAsking(true) },
          ...[READ_LOCK, READ_UNLOCK, UPDATE_LOCK, UPDATE_UNLOCK].map((title) => ({
            title,
            action: () => changeLock(title),
          })),
          { title: PRINT_PREVIEW, action: print },
        ]}
        keyOfData="title"
      />
      <ConfirmDialog
        cancelLabel="Cancel"
        message={AppStrings.deleteVoucherText}
        okLabel={AppStrings.delete}
        onCancelPress={() => setAsking(false)}
        onOkPress={confirmDeletion}
        title={AppStrings.deleteVoucher}
        visible={isAsking}
      />
    </>
  );
};

/** The menu of a saved voucher: share, delete, lock, unlock and print. */
export const SavedVoucherMenu = connectScreen()(Menu);
