import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { CompanyAccount } from '@/company/types';
import { fullAddress } from '@/parties/party';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { withSecondName } from '@/utils/names';
import { accountNameOf } from '../../accountNameOf';

interface AccountSearchRowProps {
  data: CompanyAccount;
  onPress: (account: CompanyAccount) => void;
}

/** A ledger account. For a party it also shows the address, because several parties may have the same name. */
export const AccountSearchRow = memo(function AccountSearchRow({ data, onPress }: AccountSearchRowProps) {
  const { business } = data;
  const name = accountNameOf(data);
  const { aliasName } = business ?? data;
  const place = business ? fullAddress(business) : '';
  return (
    <Touchable accessibilityRole="button" onPress={() => onPress(data)} style={styles.row}>
      <TextLabel style={styles.text} text={withSecondName(name, aliasName)} />
      {place !== '' && <TextLabel style={[styles.text, styles.place]} text={place} />}
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: { minHeight: 56, justifyContent: 'center', gap: 3, paddingHorizontal: AppTheme.edge, paddingVertical: 10 },
  text: { fontSize: 13 },
  place: { color: AppColors.partyAddress },
});
