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

/** Shown in place of a button while its action runs. Pressing it does nothing. */
export const BusyButton = ({ title, titleStyle, spinnerColor, style }: BusyButtonProps) => (
  <View accessible accessibilityRole="button" accessibilityLabel={title} aria-busy aria-disabled style={style}>
    {/* The title stays in the layout, invisible, so that the button keeps its size. */}
    <Text style={[titleStyle, styles.unseen]}>{title}</Text>
    <ActivityIndicator aria-hidden color={spinnerColor} size="small" style={StyleSheet.absoluteFill} />
  </View>
);

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
});
