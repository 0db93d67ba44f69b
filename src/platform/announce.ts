import { AccessibilityInfo } from 'react-native';
import { isAndroid } from './isAndroid';

/** Reads out a text that has just appeared, after what is being read. iOS does not do so by itself, whatever its view says. */
export const announce = (text: string): void => {
  if (!isAndroid()) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
};
