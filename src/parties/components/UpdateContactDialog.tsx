import { AppStrings } from '@/resources/AppStrings';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';

interface UpdateContactDialogProps {
  visible: boolean;
  onOkPress: () => void;
  onCancelPress: () => void;
}

/** Asks before a contact is changed, because the same person may also be a contact of other parties. */
export const UpdateContactDialog = (props: UpdateContactDialogProps) => (
  <ConfirmDialog
    {...props}
    cancelLabel={AppStrings.cancel}
    message={AppStrings.contactWillUpdate}
    okLabel="Ok"
    title={AppStrings.updateContact}
  />
);
