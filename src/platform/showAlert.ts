import { Alert } from 'react-native';
import { blockTaps } from './blockTaps';

export interface AlertButton {
  text: string;
  onPress?: () => void;
}

/** The last button confirms, the one before it cancels. */
export type AlertButtons = [AlertButton] | [AlertButton, AlertButton];

export interface RaisedAlert {
  title: string;
  text: string;
  buttons: AlertButtons;
  /** Called when the alert closes without an answer. */
  onDismiss?: () => void;
}

const OK: AlertButtons = [{ text: 'OK' }];

/** A tap outside the alert closes it without pressing a button. */
export const showAlert = (title: string, text = '', buttons: AlertButtons = OK, onDismiss?: () => void) => {
  blockTaps();
  Alert.alert(title, text, buttons, { cancelable: true, onDismiss });
};

const none: readonly RaisedAlert[] = [];

/** The alerts that the app has to draw itself. On a phone there are none, because the system shows them. */
export const raisedAlerts = {
  subscribe: (_onChange: () => void) => () => {},
  current: () => none,
  dismiss: (_alert: RaisedAlert) => {},
  dismissAll: () => {},
};
