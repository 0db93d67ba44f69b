import { useState, useSyncExternalStore } from 'react';
import { type AlertButton, raisedAlerts } from '@/platform/showAlert';
import { ConfirmDialog } from './ConfirmDialog';

/** Draws the alerts that the system does not draw. Stands once in the app, above everything else. */
export const DialogHost = () => {
  const [alert] = useSyncExternalStore(raisedAlerts.subscribe, raisedAlerts.current);
  // The dialog keeps its texts while it fades away.
  const [shown, setShown] = useState(alert);
  if (alert && alert !== shown) setShown(alert);
  if (!shown) return null;

  const ok = shown.buttons.at(-1);
  const cancel = shown.buttons.at(-2);
  const answerWith = (button?: AlertButton) => () => {
    raisedAlerts.dismiss(shown);
    button?.onPress?.();
  };
  return (
    <ConfirmDialog
      cancelLabel={cancel?.text ?? ''}
      message={shown.text}
      okLabel={ok?.text}
      onCancelPress={answerWith(cancel)}
      onOkPress={answerWith(ok)}
      title={shown.title}
      visible={alert !== undefined}
    />
  );
};
