import { ActivityIndicator, type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface BusyButtonProps {
  title: string;
  spinnerColor: ColorValue;
  style: StyleProp<ViewStyle>;
}

/** Stands in for a button whose operation is running: it takes no presses. */
export const BusyButton = ({ title, spinnerColor, style }: BusyButtonProps) => (
  <View accessible accessibilityRole="button" accessibilityLabel={title} aria-busy aria-disabled style={style}>
    <ActivityIndicator aria-hidden color={spinnerColor} size="small" style={styles.spinner} />
  </View>
);

const styles = StyleSheet.create({
  // As high as the title it replaces, or the form would jump.
  spinner: { height: 17 },
});
