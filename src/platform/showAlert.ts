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
}

const OK: AlertButtons = [{ text: 'OK' }];

/** A touch outside closes it and does nothing else. */
export const showAlert = (title: string, text = '', buttons: AlertButtons = OK) => {
  holdTaps();
  Alert.alert(title, text, buttons, { cancelable: true });
};

const none: readonly RaisedAlert[] = [];

/** The alerts that the app has to draw itself: none, the system shows them. */
export const raisedAlerts = {
  subscribe: (_onChange: () => void) => () => {},
  current: () => none,
  dismiss: (_alert: RaisedAlert) => {},
  dismissAll: () => {},
};
