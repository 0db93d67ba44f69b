import { useEffect, useState, useSyncExternalStore } from 'react';
import { type AlertButton, raisedAlerts } from '@/platform/showAlert';
import { ConfirmDialog } from './ConfirmDialog';

/** Between two alerts, so that a second tap on the first does not answer what nobody has read. */
const PAUSE_MS = 300;

/** Draws the alerts that the system does not draw. Stands once in the app, above everything else. */
export const DialogHost = () => {
  const [alert] = useSyncExternalStore(raisedAlerts.subscribe, raisedAlerts.current);
  // The dialog keeps its texts while it fades away.
  const [shown, setShown] = useState(alert);
  useEffect(() => {
    if (!alert || alert === shown) return;
    const timer = setTimeout(() => setShown(alert), shown ? PAUSE_MS : 0);
    return () => clearTimeout(timer);
  }, [alert, shown]);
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
      visible={alert === shown}
    />
  );
};
