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

/** Stands in for a button whose operation is running: it takes no presses. */
export const BusyButton = ({ title, titleStyle, spinnerColor, style }: BusyButtonProps) => (
  <View accessible accessibilityRole="button" accessibilityLabel={title} aria-busy aria-disabled style={style}>
    {/* Unseen, the title keeps the button as large as it was. */}
    <Text style={[titleStyle, styles.unseen]}>{title}</Text>
    <ActivityIndicator aria-hidden color={spinnerColor} size="small" style={StyleSheet.absoluteFill} />
  </View>
);

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
});
