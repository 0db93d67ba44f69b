import { useEffect, useState, useSyncExternalStore } from 'react';
import { type AlertButton, raisedAlerts } from '@/platform/showAlert';
import { ConfirmDialog } from './ConfirmDialog';

/**
 * Milliseconds between two alerts. Without this pause, a double tap on the first one would also answer the next one.
 */
const PAUSE_MS = 300;

/**
 * Shows alerts as dialogs where the system has none of its own, as in browsers. Rendered once, above everything else.
 */
export const DialogHost = () => {
  const [alert] = useSyncExternalStore(raisedAlerts.subscribe, raisedAlerts.current);
  // Keeps the texts while the dialog fades out.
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
