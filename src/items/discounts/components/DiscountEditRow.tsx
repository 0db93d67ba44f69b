import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { TextField } from '@/ui/fields/TextField';
import { RadioButton } from '@/ui/selection/RadioButton';
import { TextLabel } from '@/ui/theme/TextLabel';
import { isPercent } from '@/vouchers/model/calculation/discounts';
import { type DiscountTerms, discountUnits } from '../discountTerms';

/** Terms may be missing: the row for all groups only shows those that the groups have in common. */
interface DiscountEditRowProps extends Partial<DiscountTerms> {
  /** Passed to `onChange`, so that one handler serves all rows. */
  id: string;
  /** Name of the item group. */
  name: string;
  onChange: (id: string, change: Partial<DiscountTerms>) => void;
}

const [PERCENT] = discountUnits;

/** Edits a party's terms for one item group. */
export const DiscountEditRow = memo(function DiscountEditRow({
  id,
  name,
  onChange,
  discountUnit,
  discountValue = '',
  useWholesalePrice,
}: DiscountEditRowProps) {
  const isInPercent = discountUnit === undefined ? undefined : isPercent(discountUnit);
  const choice = (label: string, isChecked: boolean, change: Partial<DiscountTerms>) => (
    <RadioButton
      isChecked={isChecked}
      name={label}
      nameColor={AppColors.textGray}
      onChange={() => onChange(id, change)}
      radioCheckedColor={AppColors.themeColor}
    />
  );
  return (
    <View aria-label={name} role="group" style={styles.row}>
      <View style={styles.side}>
        <TextLabel containerStyle={styles.name} maxLines={2} text={name} />
        <View accessibilityLabel="Price" accessibilityRole="radiogroup" style={styles.choices}>
          {choice(AppStrings.wsp, useWholesalePrice === true, { useWholesalePrice: true })}
          {choice(AppStrings.rsp, useWholesalePrice === false, { useWholesalePrice: false })}
        </View>
      </View>
      <View style={styles.side}>
        <TextField
          bgStyle={styles.value}
          currency
          keyboardType="numeric"
          onTextChange={(text) => onChange(id, { discountValue: text })}
          placeHolderText={AppStrings.discount}
          // As a string, because a number 0 would not be shown.
          text={String(discountValue)}
          textInputStyle={styles.number}
        />
        <View
          accessibilityLabel="Unit of the discount"
          accessibilityRole="radiogroup"
          style={[styles.choices, styles.units]}
        >
          {discountUnits.map((unit) => (
            <View key={unit}>{choice(unit, isInPercent === (unit === PERCENT), { discountUnit: unit })}</View>
          ))}
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 20, padding: 12 },
  side: { flex: 1 },
  name: { minHeight: 44, justifyContent: 'center' },
  choices: { flexDirection: 'row', gap: 20 },
  units: { justifyContent: 'flex-end' },
  value: { marginHorizontal: 0, marginTop: 0 },
  number: { textAlign: 'right' },
});
