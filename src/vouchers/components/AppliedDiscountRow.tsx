import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { convertToCurrency } from '@/utils/format';
import { roundOff } from '@/utils/roundOff';
import type { GroupDiscount } from '../model/calculation/types';
import { summaryTexts } from './summaryTexts';

const Amount = ({ label, amount }: { label: string; amount: number }) => (
  <Text style={[summaryTexts.small, styles.amount]}>
    {`${label}: `}
    <Text style={summaryTexts.normal}>{` Rs.${convertToCurrency(roundOff(amount))}`}</Text>
  </Text>
);

/** The discount agreed with the party for one item group. */
export const AppliedDiscountRow = ({ data }: { data: GroupDiscount }) => (
  <View style={styles.row}>
    <View style={styles.group}>
      <Text numberOfLines={1} style={summaryTexts.normal}>
        {data.itemGroupName}
      </Text>
      <Text style={summaryTexts.small}>
        {`${data.discountAppliedValue}${data.discountAppliedUnit}  (-Rs. ${convertToCurrency(roundOff(data.discountAmount))})`}
      </Text>
    </View>
    <View>
      <Amount amount={data.actualAmount} label={AppStrings.actualAmount} />
      <Amount amount={data.amountAfterDiscount} label={AppStrings.afterDiscount} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 64,
    paddingHorizontal: AppTheme.edge,
    backgroundColor: AppColors.white,
  },
  group: { flex: 1, gap: 4 },
  amount: { textAlign: 'right' },
});
