import {
  ActivityIndicator,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

interface BusyButtonProps {
  title: string;
  titleStyle: StyleProp<TextStyle>;
  spinnerColor: ColorValue;
  style: StyleProp<ViewStyle>;
}

/** Replaces a button while its action is running, and takes no presses. */
export const BusyButton = ({ title, titleStyle, spinnerColor, style }: BusyButtonProps) => (
  <View accessible accessibilityRole="button" accessibilityLabel={title} aria-busy aria-disabled style={style}>
    {/* The invisible title keeps the button at its size. */}
    <Text style={[titleStyle, styles.unseen]}>{title}</Text>
    <ActivityIndicator aria-hidden color={spinnerColor} size="small" style={StyleSheet.absoluteFill} />
  </View>
);

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
});
