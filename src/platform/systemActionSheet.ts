import { ActionSheetIOS, Platform } from 'react-native';
import { holdTaps } from './holdTaps';

export interface ActionSheetRequest {
  title: string;
  options: string[];
  cancelButtonIndex?: number;
}

/** The system's own sheet of options. Only iOS has one. */
export const systemActionSheet =
  Platform.OS === 'ios'
    ? (request: ActionSheetRequest, onChoice: (position: number) => void) => {
        holdTaps();
        ActionSheetIOS.showActionSheetWithOptions(request, onChoice);
      }
    : undefined;
