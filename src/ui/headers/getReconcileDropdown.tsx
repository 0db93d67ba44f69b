import { AppStrings } from '@/resources/AppStrings';
import { HeaderMenu } from './HeaderMenu';

/** The menu that marks a shared voucher as reconciled, or undoes that. */
export const getReconcileDropdown = (isReconciled: boolean, onChange: () => void) => (
  <HeaderMenu
    data={[{ value: isReconciled ? AppStrings.undoReconcile : AppStrings.reconcile }]}
    onChangeText={() => onChange()}
  />
);
