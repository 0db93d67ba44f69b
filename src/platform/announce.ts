import { AccessibilityInfo } from 'react-native';
import { isAndroid } from './isAndroid';

/**
 * Has the screen reader read out a text that has just appeared, once it has finished the current one. Android does this
 * by itself; iOS ignores live regions.
 */
export const announce = (text: string): void => {
  if (!isAndroid()) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
};
