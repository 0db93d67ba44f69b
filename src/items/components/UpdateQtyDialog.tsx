import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { TextField } from '@/ui/fields/TextField';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { round } from '@/utils/roundOff';
import type { Amount } from '../types';
import { LineDialogCard, type LineInDialog } from './LineDialogCard';

interface UpdateQtyDialogProps extends LineInDialog {
  itemId: string;
  /** The line's current quantity. */
  alreadySelectedQty: Amount;
  /** Receives the new total quantity. The dialog does not close by itself. */
  onUpdateClick: (itemId: string, quantity: string) => void;
}

/** Also accepts unfinished numbers such as "-" or ".", so that the user can go on typing. */
const isPartialNumber = (text: string) => /^-?\d{0,7}\.?\d*$/.test(text);

/** Rounding to six decimals removes floating-point errors. */
const formatNumber = (amount: number): string => String(round(amount, 6));

/** Asks for a quantity, and adds it to that of an existing voucher line. */
export const UpdateQtyDialog = ({ itemId, alreadySelectedQty, onUpdateClick, ...line }: UpdateQtyDialogProps) => {
  const [updatedQty, setUpdatedQty] = useState('');
  const total = Number(alreadySelectedQty) + (Number(updatedQty) || 0);
  return (
    <LineDialogCard {...line}>
      <View style={styles.sum}>
        <View>
          <TextLabel style={styles.label} text={AppStrings.quantity} />
          <View style={styles.terms}>
            <TextLabel text={`${alreadySelectedQty} + `} />
            <TextField
              accepts={isPartialNumber}
              accessibilityLabel="Quantity to add"
              autoFocus
              bgStyle={styles.field}
              keyboardType="numeric"
              onTextChange={setUpdatedQty}
              signed
              text={updatedQty}
              textInputStyle={styles.input}
            />
            <TextLabel text={` = ${formatNumber(total)}`} />
          </View>
        </View>
        <View>
          <TextLabel style={styles.label} text={AppStrings.amount} />
          <TextLabel containerStyle={styles.terms} text={`Rs.${formatNumber(total * (Number(line.price) || 0))}`} />
        </View>
      </View>
      <Touchable
        accessibilityRole="button"
        onPress={() => onUpdateClick(itemId, formatNumber(total))}
        style={styles.button}
      >
        <TextLabel style={styles.update} text="Update" />
      </Touchable>
    </LineDialogCard>
  );
};

const styles = StyleSheet.create({
  sum: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 12 },
  label: { fontSize: 12 },
  terms: { flexDirection: 'row', alignItems: 'center', minHeight: 44, justifyContent: 'center' },
  // Text fields keep space for a label at the top. The negative margin aligns this one with the rest of the sum.
  field: { width: 60, marginTop: -14, marginHorizontal: 0 },
  input: { textAlign: 'center' },
  button: { alignSelf: 'flex-end', minHeight: 44, justifyContent: 'center', paddingHorizontal: 8 },
  update: { color: 'rgb(68, 140, 202)', fontFamily: AppTheme.appMediumFont },
});
