import type { View } from 'react-native';

/** Phones have no Tab key to lead out of a panel. */
export const holdFocus =
  (_panel: View | null, _onEscape: () => void): (() => void) =>
  () => {};
