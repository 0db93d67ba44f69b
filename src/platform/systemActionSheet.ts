import { ActionSheetIOS, Platform } from 'react-native';
import { blockTaps } from './blockTaps';

export interface ActionSheetRequest {
  title: string;
  options: string[];
  cancelButtonIndex?: number;
}

/** The system's own sheet of options. Only iOS has one. */
export const systemActionSheet =
  Platform.OS === 'ios'
    ? (request: ActionSheetRequest, onChoice: (position: number) => void) => {
        blockTaps();
        ActionSheetIOS.showActionSheetWithOptions(request, onChoice);
      }
    : undefined;
