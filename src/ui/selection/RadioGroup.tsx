import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { RadioButton } from './RadioButton';

interface RadioGroupProps<Value extends string> {
  /** Tells screen readers what the choice is about. */
  label: string;
  /** The text for each value, in the order on screen. */
  names: Record<Value, string>;
  value: string;
  onChange: (value: Value) => void;
  style?: StyleProp<ViewStyle>;
}

/** Radio buttons for a few values, side by side. */
export const RadioGroup = <Value extends string>({ label, names, value, onChange, style }: RadioGroupProps<Value>) => (
  <View accessibilityLabel={label} accessibilityRole="radiogroup" style={[styles.row, style]}>
    {(Object.keys(names) as Value[]).map((choice) => (
      <RadioButton
        isChecked={choice === value}
        key={choice}
        name={names[choice]}
        onChange={() => onChange(choice)}
        radioCheckedColor={AppColors.themeColor}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 20 },
});
