import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';
import { FilledSectionPanel } from '../../../components/FilledSectionPanel';
import { summaryTexts } from '../../../components/summaryTexts';
import type { AccountTypeRef, SettledVoucher } from '../../../model/types';
import { accountNameOf } from '../../accountNameOf';

interface ParticularResultRowProps {
  title: string;
  icon: ImageSourcePropType;
  account: AccountTypeRef;
  amount: number | string;
  settled?: SettledVoucher[];
  /** Absent when the entry can't be edited. */
  onPress?: () => void;
}

/** One account of a receipt or payment, its amount, and the vouchers that are settled with it. */
export const ParticularResultRow = ({
  title,
  icon,
  account,
  amount,
  settled = [],
  onPress,
}: ParticularResultRowProps) => (
  <FilledSectionPanel hasArrow={onPress !== undefined} icon={icon} onPress={onPress}>
    <View style={styles.line}>
      <TextLabel containerStyle={styles.title} style={summaryTexts.normal} text={title} />
      <View style={styles.right}>
        <TextLabel style={summaryTexts.normal} text={`Rs. ${Number(amount) ? convertToCurrency(amount) : 0}`} />
        <TextLabel style={[summaryTexts.small, styles.text]} text={accountNameOf(account)} />
      </View>
    </View>
    {settled.map(({ voucherNo = '', amount: settledAmount = 0 }) => (
      <TextLabel key={voucherNo} style={summaryTexts.small} text={`${voucherNo} | Rs.${settledAmount}`} />
    ))}
  </FilledSectionPanel>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 10 },
  title: { flex: 1 },
  right: { alignItems: 'flex-end', maxWidth: '65%' },
  text: { textAlign: 'right' },
});
