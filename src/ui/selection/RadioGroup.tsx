import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { RadioButton } from './RadioButton';

interface RadioGroupProps<Value extends string> {
  /** What is chosen, for screen readers. */
  label: string;
  /** What each value is called, in their order on screen. */
  names: Record<Value, string>;
  value: string;
  onChange: (value: Value) => void;
  style?: StyleProp<ViewStyle>;
}

/** A few values side by side, of which one holds. */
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
