import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { CloseButton } from '@/ui/sheets/CloseButton';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { Amount } from '../types';

export interface LineInDialog {
  name: string;
  price: Amount;
  unit: string;
  /** Position of the line in the voucher. */
  serialNo: Amount;
  onCloseClick: () => void;
}

/** The frame of dialogs that open when the user picks an item that the voucher already has. */
export const LineDialogCard = ({
  name,
  price,
  unit,
  serialNo,
  onCloseClick,
  children,
}: LineInDialog & { children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.top}>
      <TextLabel
        containerStyle={styles.title}
        style={styles.text}
        text={`${name} (Rs ${price}/${unit}) line item #${serialNo}`}
      />
      <CloseButton onPress={onCloseClick} />
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 20, padding: 20, borderRadius: 4, backgroundColor: AppColors.white },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 20 },
  title: { flex: 1 },
  text: { color: AppColors.black },
});
