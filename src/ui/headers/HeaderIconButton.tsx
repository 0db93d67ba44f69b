import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';

interface HeaderIconButtonProps {
  /** Read by screen readers in place of the icon. */
  label: string;
  onPress?: () => void;
  isBusy?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A header button. Even with a small icon it is large enough for a finger, so that users do not hit its neighbour. */
export const HeaderIconButton = ({ label, onPress, isBusy, style, children }: HeaderIconButtonProps) => (
  <Touchable
    accessibilityLabel={label}
    accessibilityRole="button"
    aria-busy={isBusy}
    disabled={isBusy}
    onPress={onPress}
    style={[styles.area, style]}
  >
    {children}
  </Touchable>
);

const styles = StyleSheet.create({
  area: { minWidth: 44, minHeight: 44, paddingHorizontal: 5, alignItems: 'center', justifyContent: 'center' },
});
