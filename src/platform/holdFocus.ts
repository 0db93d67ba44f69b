import type { View } from 'react-native';

/** Phones have no Tab key to lead out of a panel. */
export const holdFocus =
  (_panel: View | null, _onEscape: () => void): (() => void) =>
  () => {};

/** To be called when a dialog appears, and the result when it has gone. A phone's fields keep the focus beneath it. */
export const heedFieldsBeneath = (): (() => void) => () => {};
