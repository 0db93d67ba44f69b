import { AppStrings } from '@/resources/AppStrings';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';

interface UpdateContactDialogProps {
  visible: boolean;
  onOkPress: () => void;
  onCancelPress: () => void;
}

/** Asks for confirmation, since the changed person may also be a contact of other parties. */
export const UpdateContactDialog = (props: UpdateContactDialogProps) => (
  <ConfirmDialog
    {...props}
    cancelLabel={AppStrings.cancel}
    message={AppStrings.contactWillUpdate}
    okLabel="Ok"
    title={AppStrings.updateContact}
  />
);
