import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native';

interface HeaderIconButtonProps {
  /** Read out in place of the icon. */
  label: string;
  onPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A touch area as high as a finger, whatever the size of the icon in it. */
export const HeaderIconButton = ({ label, onPress, disabled, style, children }: HeaderIconButtonProps) => (
  <TouchableOpacity
    accessibilityLabel={label}
    accessibilityRole="button"
    disabled={disabled}
    onPress={() => onPress?.()}
    style={[styles.area, style]}
  >
    {children}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  area: { minHeight: 44, paddingHorizontal: 5, alignItems: 'center', justifyContent: 'center' },
});
