import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';
import type { VoucherAccountLine } from '../model/types';
import { summaryTexts } from './summaryTexts';

interface JournalEntryRowProps {
  data: VoucherAccountLine;
  canEdit?: boolean;
  onPress: (data: VoucherAccountLine) => void;
}

const amountOf = ({ creditAmount, debitAmount }: VoucherAccountLine): string =>
  Number(creditAmount) ? `${convertToCurrency(creditAmount)} CR` : `${convertToCurrency(debitAmount)} DR`;

/** One account of a journal, with its debit or credit amount. */
export const JournalEntryRow = ({ data, canEdit = false, onPress }: JournalEntryRowProps) => (
  <Touchable
    accessibilityRole={canEdit ? 'button' : undefined}
    activeOpacity={1}
    onPress={canEdit ? () => onPress(data) : undefined}
    style={({ pressed }) => [styles.row, canEdit && pressed && styles.pressed]}
  >
    <View style={styles.texts}>
      <TextLabel style={summaryTexts.normal} text={data.name} />
      {data.description ? <TextLabel maxLines={1} style={summaryTexts.smallItalic} text={data.description} /> : null}
    </View>
    <TextLabel style={summaryTexts.normal} text={amountOf(data)} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 56,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 8,
  },
  pressed: { backgroundColor: AppColors.onPressColor },
  texts: { flex: 1, gap: 3 },
});
