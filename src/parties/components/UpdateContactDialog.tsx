import { AppStrings } from '@/resources/AppStrings';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';

interface UpdateContactDialogProps {
  visible: boolean;
  onOkPress: () => void;
  onCancelPress: () => void;
}

/** Asks before a person is changed who may stand behind other parties, too. */
export const UpdateContactDialog = (props: UpdateContactDialogProps) => (
  <ConfirmDialog
    {...props}
    cancelLabel={AppStrings.cancel}
    message={AppStrings.contactWillUpdate}
    okLabel="Ok"
    title={AppStrings.updateContact}
  />
);
