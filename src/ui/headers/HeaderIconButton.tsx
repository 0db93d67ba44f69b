import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';

interface HeaderIconButtonProps {
  /** Read out in place of the icon. */
  label: string;
  onPress?: () => void;
  isBusy?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** As large as a finger, whatever the size of the icon in it, so that neighbours take no tap from one another. */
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
