import { Platform } from 'react-native';
import { isAndroid } from './isAndroid';

/** What the toolkit can do on one platform and not on another. */
export const toolkit = {
  nativeAnimation: true,
  pullToRefresh: true,
  /** iOS opens no modal window while another one is still sliding away. */
  opensModalOverClosingOne: Platform.OS !== 'ios',
  /** Android brings no keyboard for a field that asks for the focus before the modal window around it has got that. */
  focusesInOpeningModal: !isAndroid(),
};
