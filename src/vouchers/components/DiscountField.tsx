import { StyleSheet, View } from 'react-native';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { TextField, type TextFieldProps } from '@/ui/fields/TextField';
import { RadioGroup } from '@/ui/selection/RadioGroup';
import { AppTheme } from '@/ui/theme/AppTheme';

const { DISCOUNT_UNIT_CURRENCY, DISCOUNT_UNIT_PERCENT } = AppConstants;

const units = { [DISCOUNT_UNIT_CURRENCY]: AppStrings.RS, [DISCOUNT_UNIT_PERCENT]: AppStrings.percent };

interface DiscountFieldProps extends Pick<TextFieldProps, 'text' | 'error' | 'onTextChange' | 'autoFocus' | 'signed'> {
  unit: string;
  onUnitChange: (unit: string) => void;
}

/** A field for a discount, with buttons to choose between rupees and percent. */
export const DiscountField = ({ unit, onUnitChange, ...field }: DiscountFieldProps) => (
  <View style={styles.row}>
    <TextField
      {...field}
      bgStyle={styles.discount}
      currency
      keyboardType="numeric"
      placeHolderText={AppStrings.discount}
    />
    <RadioGroup label="Unit of the discount" names={units} onChange={onUnitChange} style={styles.units} value={unit} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  discount: { flex: 1 },
  units: { marginTop: 20, marginHorizontal: AppTheme.edge },
});
