import { AppStrings } from '@/resources/AppStrings';
import { HeaderMenu } from './HeaderMenu';

/** Gives the menu that turns the reconciliation of a shared voucher round. */
export const getReconcileDropdown = (isReconciled: boolean, onChange: () => void) => (
  <HeaderMenu
    data={[{ value: isReconciled ? AppStrings.undoReconcile : AppStrings.reconcile }]}
    onChangeText={() => onChange()}
  />
);
