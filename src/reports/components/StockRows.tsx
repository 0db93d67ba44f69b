import { StyleSheet, Text, View } from 'react-native';
import type { ItemMonthRow, ItemStatementRow as Movement, StockBucket } from '@/items/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';
import { convertToCurrency, quantityText } from '@/utils/format';
import { EntryRow } from './EntryRow';
import { VoucherRow } from './VoucherRow';

interface StockRowProps<Row> {
  entry: Row;
  /** Quantity and value on the selected tab, such as those of inward stock. */
  bucket?: Partial<StockBucket>;
  unit: string;
}

interface LineProps {
  text: string;
  isStrong?: boolean;
  figure: string;
  tag: string;
}

const Line = ({ text, isStrong, figure, tag }: LineProps) => (
  <View style={styles.line}>
    <TextLabel containerStyle={styles.left} maxLines={1} style={[styles.text, isStrong && styles.strong]} text={text} />
    <TextLabel maxLines={1} style={styles.text} text={figure} />
    <Text style={styles.tag}>{tag}</Text>
  </View>
);

/** One voucher that changed the stock of an item. */
export const ItemStatementRow = ({ entry, bucket = {}, unit }: StockRowProps<Movement>) => (
  <VoucherRow entry={entry}>
    <View style={styles.lines}>
      <Line
        figure={`${quantityText(bucket.qtySum)} ${unit}`}
        tag={AppStrings.qty}
        text={getDisplayFormat(entry.issueDate, 'Do MMM YY')}
      />
      <Line figure={`Rs ${convertToCurrency(bucket.rate)}/${unit}`} tag="rate" text={entry.voucherNo} />
      <Line figure={`Rs ${convertToCurrency(bucket.lineAmountSum)}`} isStrong tag="value" text={entry.partyName} />
    </View>
  </VoucherRow>
);

/** The stock that came in or went out in one month, or was left at its end. */
export const ItemMonthlyRow = ({ entry, bucket = {}, unit }: StockRowProps<ItemMonthRow>) => (
  <EntryRow>
    <View style={styles.lines}>
      <Line figure={`${quantityText(bucket.qtySum)} ${unit}`} isStrong tag={AppStrings.qty} text={entry.month.name} />
      <Line figure={`Rs ${convertToCurrency(bucket.lineAmountSum)}`} tag="value" text="" />
    </View>
  </EntryRow>
);

const styles = StyleSheet.create({
  lines: { flex: 1, gap: 6, paddingVertical: 10 },
  line: { flexDirection: 'row', alignItems: 'center' },
  left: { flex: 1, paddingRight: 10 },
  text: { fontSize: AppTheme.tabTitleTextSize },
  strong: { color: AppColors.black, fontFamily: AppTheme.appMediumFont },
  tag: {
    minWidth: 30,
    marginLeft: 8,
    paddingHorizontal: 2,
    borderWidth: 1,
    borderColor: AppTheme.floatingLabelColor,
    borderRadius: 3,
    color: AppTheme.floatingLabelColor,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.smallTextSize,
    textAlign: 'center',
  },
});
