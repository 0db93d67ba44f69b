import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { BankAccount } from '../types';

export const BankAccountRow = ({ account, onPress }: { account: BankAccount; onPress: () => void }) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
    <SvgIcon source={SvgIcons.BankBlack} style={styles.bank} />
    <View style={styles.texts}>
      <TextLabel style={styles.line} text={`AccountName - ${account.accountName}`} />
      <TextLabel style={styles.line} text={`Account Number - ${account.accountNumber}`} />
      <TextLabel style={styles.line} text={`Bank Name - ${account.bankName}`} />
      <TextLabel style={styles.line} text={`Branch Name - ${account.branch}`} />
      <TextLabel style={styles.line} text={`IFSC - ${account.ifscCode}`} />
    </View>
    <SvgIcon source={SvgIcons.GreyRightArrowSvg} style={styles.arrow} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 12, paddingHorizontal: AppTheme.edge },
  bank: { width: 20, height: 20 },
  texts: { flex: 1, marginHorizontal: 12 },
  line: { marginVertical: 2 },
  arrow: { width: 15, height: 15 },
});
