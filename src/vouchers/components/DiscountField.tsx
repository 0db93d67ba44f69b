import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { TextField, type TextFieldProps } from '@/ui/fields/TextField';
import { RadioButton } from '@/ui/selection/RadioButton';

const { DISCOUNT_UNIT_CURRENCY, DISCOUNT_UNIT_PERCENT } = AppConstants;

interface DiscountFieldProps extends Pick<TextFieldProps, 'text' | 'error' | 'onTextChange'> {
  unit: string;
  onUnitChange: (unit: string) => void;
}

/** A discount in rupees or percent. */
export const DiscountField = ({ unit: chosen, onUnitChange, ...field }: DiscountFieldProps) => (
  <View style={styles.row}>
    <TextField
      {...field}
      bgStyle={styles.discount}
      currency
      keyboardType="numeric"
      placeHolderText={AppStrings.discount}
    />
    <View accessibilityRole="radiogroup" style={styles.units}>
      {[DISCOUNT_UNIT_CURRENCY, DISCOUNT_UNIT_PERCENT].map((unit) => (
        <RadioButton
          isChecked={chosen === unit}
          key={unit}
          name={unit === DISCOUNT_UNIT_CURRENCY ? AppStrings.RS : AppStrings.percent}
          onChange={() => onUnitChange(unit)}
          radioCheckedColor={AppColors.themeColor}
        />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  discount: { flex: 1 },
  units: { flexDirection: 'row', gap: 20, marginTop: 20, marginHorizontal: 10 },
});
