import { Platform } from 'react-native';
import { isAndroid } from './isAndroid';

/** What React Native can do on some platforms but not on others. */
export const platformFeatures = {
  nativeAnimation: true,
  pullToRefresh: true,
  /** In browsers, taps miss the fields of a form that scrolls smoothly, and Chrome may ignore the next scroll. */
  smoothFormScroll: true,
  /** iOS cannot open a modal while another one is still closing. */
  opensModalOverClosingOne: Platform.OS !== 'ios',
  /** On Android, the keyboard stays closed if a field is focused before the modal that contains it has the focus. */
  focusesInOpeningModal: !isAndroid(),
};
