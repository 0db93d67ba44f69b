import { AccessibilityInfo, type View } from 'react-native';

/**
 * Moves the screen reader into the panel, as it would otherwise go on reading the screen below. Phones have no Tab key
 * that could leave the panel.
 */
export const trapFocus = (panel: View | null, _onEscape: () => void): (() => void) => {
  if (panel) AccessibilityInfo.sendAccessibilityEvent(panel, 'focus');
  return () => {};
};

/**
 * Call it when a dialog appears, and call the result when the dialog has closed. Does nothing on a phone, where fields
 * below a dialog keep the focus.
 */
export const deferFocusBehindDialog = (): (() => void) => () => {};
