import { AccessibilityInfo } from 'react-native';
import { isAndroid } from './isAndroid';

/**
 * Makes the screen reader read a text that has just appeared, after the one that it is reading now. Only iOS needs
 * this: it ignores live regions, which Android reads by itself.
 */
export const announce = (text: string): void => {
  if (!isAndroid()) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
};
