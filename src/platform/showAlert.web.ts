import type { AlertButtons, RaisedAlert } from './showAlert';

const OK: AlertButtons = [{ text: 'OK' }];

let alerts: readonly RaisedAlert[] = [];
const listeners = new Set<() => void>();

const change = (next: readonly RaisedAlert[]) => {
  alerts = next;
  listeners.forEach((listener) => listener());
};

export const showAlert = (title: string, text = '', buttons: AlertButtons = OK, onDismiss?: () => void) =>
  change([...alerts, { title, text, buttons, onDismiss }]);

/**
 * Browsers have no alerts with custom buttons, so the app's dialog host draws the alerts in this list, one after the
 * other.
 */
export const raisedAlerts = {
  subscribe: (onChange: () => void) => {
    listeners.add(onChange);
    return () => void listeners.delete(onChange);
  },
  current: () => alerts,
  dismiss: (alert: RaisedAlert) => change(alerts.filter((other) => other !== alert)),
  dismissAll: () => {
    const dismissed = alerts;
    change([]);
    dismissed.forEach(({ onDismiss }) => onDismiss?.());
  },
};
