import { AccessibilityInfo, type View } from 'react-native';

/** Phones have no Tab key to lead out of a panel, but a screen reader that would go on in what lies beneath. */
export const holdFocus = (panel: View | null, _onEscape: () => void): (() => void) => {
  if (panel) AccessibilityInfo.sendAccessibilityEvent(panel, 'focus');
  return () => {};
};

/** To be called when a dialog appears, and the result when it has gone. A phone's fields keep the focus beneath it. */
export const heedFieldsBeneath = (): (() => void) => () => {};
