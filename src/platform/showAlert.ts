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

/** A touch outside answers as the button that cancels. */
export const showAlert = (title: string, text = '', buttons: AlertButtons = OK) => {
  holdTaps();
  Alert.alert(title, text, buttons, { cancelable: true, onDismiss: buttons.at(-2)?.onPress });
};

const none: readonly RaisedAlert[] = [];

/** The alerts that the app has to draw itself: none, the system shows them. */
export const raisedAlerts = {
  subscribe: (_onChange: () => void) => () => {},
  current: () => none,
  dismiss: (_alert: RaisedAlert) => {},
  dismissAll: () => {},
};
