import { Alert } from 'react-native';
import { holdTaps } from './holdTaps';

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
  /** It has gone without an answer. */
  onDismiss?: () => void;
}

const OK: AlertButtons = [{ text: 'OK' }];

/** A touch outside closes it and presses no button. */
export const showAlert = (title: string, text = '', buttons: AlertButtons = OK, onDismiss?: () => void) => {
  holdTaps();
  Alert.alert(title, text, buttons, { cancelable: true, onDismiss });
};

const none: readonly RaisedAlert[] = [];

/** The alerts that the app has to draw itself: none, the system shows them. */
export const raisedAlerts = {
  subscribe: (_onChange: () => void) => () => {},
  current: () => none,
  dismiss: (_alert: RaisedAlert) => {},
  dismissAll: () => {},
};
