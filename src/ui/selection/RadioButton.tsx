import { type ColorValue, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';

interface RadioButtonProps {
  name: string;
  nameColor?: ColorValue;
  isChecked?: boolean;
  /** Called on every press, also when the button is already checked. */
  onChange?: () => void;
  radioCheckedColor: ColorValue;
  radioCircleBorderColor?: ColorValue;
  containerStyle?: StyleProp<ViewStyle>;
}

export const RadioButton = ({
  name,
  nameColor = AppTheme.primaryTextColor,
  isChecked = false,
  onChange,
  radioCheckedColor,
  radioCircleBorderColor,
  containerStyle,
}: RadioButtonProps) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={isChecked}
    everyTap
    onPress={() => onChange?.()}
    style={styles.area}
  >
    <View style={[styles.row, containerStyle]}>
      <View style={[styles.ring, isChecked && radioCircleBorderColor ? { borderColor: radioCircleBorderColor } : null]}>
        {isChecked && <View style={[styles.dot, { backgroundColor: radioCheckedColor }]} />}
      </View>
      <Text style={[styles.name, { color: nameColor }]}>{name}</Text>
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  // Choices are often listed one below the other, so each is high enough for a finger.
  area: { minHeight: 44, justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  ring: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: '#ACACAC',
  },
  dot: { width: 14, height: 14, borderRadius: 7 },
  name: { flexShrink: 1, marginLeft: 10, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.largeTextSize },
});
