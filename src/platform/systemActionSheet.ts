import { ActionSheetIOS, Platform } from 'react-native';

export interface ActionSheetRequest {
  title: string;
  options: string[];
  cancelButtonIndex?: number;
}

/** The system's own sheet of options, where there is one. */
export const systemActionSheet =
  Platform.OS === 'ios'
    ? (request: ActionSheetRequest, onChoice: (position: number) => void) =>
        ActionSheetIOS.showActionSheetWithOptions(request, onChoice)
    : undefined;
