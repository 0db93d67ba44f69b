import { useState } from 'react';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { IMoreMenuDropDown } from '@/ui/headers/IMoreMenuDropDown';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';

const { SHARE, DELETE, PRINT_PREVIEW } = AppConstants.VOUCHER_ACTIONS;
const { READ_LOCK, READ_UNLOCK, UPDATE_LOCK, UPDATE_UNLOCK } = AppConstants.VOUCHER_READ_UPDATE_LOCK_ACTIONS;

interface SavedVoucherMenuProps {
  onShare: () => void;
  onDelete: () => void;
  /** Receives the entry's text, by which the lock is known. */
  onLock: (action: string) => void;
  onPrint: () => void;
}

/** What can be done with a saved voucher of any type. It asks before it deletes. */
export const SavedVoucherMenu = ({ onShare, onDelete, onLock, onPrint }: SavedVoucherMenuProps) => {
  const [isAsking, setAsking] = useState(false);
  const confirm = () => {
    setAsking(false);
    onDelete();
  };
  return (
    <>
      <IMoreMenuDropDown
        dropDownData={[
          { title: SHARE, action: onShare },
          { title: DELETE, action: () => setAsking(true) },
          ...[READ_LOCK, READ_UNLOCK, UPDATE_LOCK, UPDATE_UNLOCK].map((title) => ({
            title,
            action: () => onLock(title),
          })),
          { title: PRINT_PREVIEW, action: onPrint },
        ]}
        keyOfData="title"
      />
      <ConfirmDialog
        cancelLabel="Cancel"
        message={AppStrings.deleteVoucherText}
        okLabel={AppStrings.delete}
        onCancelPress={() => setAsking(false)}
        onOkPress={confirm}
        title={AppStrings.deleteVoucher}
        visible={isAsking}
      />
    </>
  );
};
