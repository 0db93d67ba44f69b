import { StyleSheet, View } from 'react-native';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { TextField, type TextFieldProps } from '@/ui/fields/TextField';
import { RadioGroup } from '@/ui/selection/RadioGroup';
import { AppTheme } from '@/ui/theme/AppTheme';

const { DISCOUNT_UNIT_CURRENCY, DISCOUNT_UNIT_PERCENT } = AppConstants;

interface DiscountFieldProps extends Pick<TextFieldProps, 'text' | 'error' | 'onTextChange' | 'autoFocus' | 'signed'> {
  unit: string;
  /** The unit of the item, such as "gm", if rupees are taken off the price of each. */
  per?: string;
  onUnitChange: (unit: string) => void;
}

const SIGN = /^[+-]/;
const hasSign = (text: unknown) => SIGN.test(String(text));

/** A field for a discount, with buttons to choose between rupees and percent. */
export const DiscountField = ({ unit, per, onUnitChange, onTextChange, ...field }: DiscountFieldProps) => (
  <View style={styles.row}>
    <TextField
      {...field}
      bgStyle={styles.discount}
      currency
      keyboardType="numeric"
      // Who types "-10" means 10 off. Taken literally, it would raise the price. One that was stored can be corrected.
      onTextChange={(text) => onTextChange(field.signed || hasSign(field.text) ? text : text.replace(SIGN, ''))}
      placeHolderText={AppStrings.discount}
    />
    <RadioGroup
      label="Unit of the discount"
      names={{
        [DISCOUNT_UNIT_CURRENCY]: per ? `${AppStrings.RS}/${per}` : AppStrings.RS,
        [DISCOUNT_UNIT_PERCENT]: AppStrings.percent,
      }}
      onChange={onUnitChange}
      style={styles.units}
      value={unit}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  // With large text, the buttons leave room for an amount and stand one below the other.
  discount: { flex: 1, minWidth: 90 },
  units: { flexShrink: 1, flexWrap: 'wrap', rowGap: 0, marginTop: 20, marginHorizontal: AppTheme.edge },
});
