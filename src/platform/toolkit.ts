import { Platform } from 'react-native';

/** What the toolkit can do on one platform and not on another. */
export const toolkit = {
  nativeAnimation: true,
  pullToRefresh: true,
  /** iOS opens no modal window while another one is still sliding away. */
  opensModalOverClosingOne: Platform.OS !== 'ios',
};
