import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';

interface AmountLeftFooterProps {
  amountLeft: number;
  leftText?: string;
}

/** Shows how much of the amount paid is still left to settle. The bar is empty when nothing is left. */
export const AmountLeftFooter = ({ amountLeft, leftText = AppStrings.amountLeftRecorded }: AmountLeftFooterProps) => (
  <View accessibilityLiveRegion="polite" style={styles.bar}>
    {amountLeft !== 0 && (
      <>
        <TextLabel containerStyle={styles.left} style={styles.text} text={leftText} />
        <TextLabel style={styles.text} text={`Rs. ${convertToCurrency(amountLeft)}`} />
      </>
    )}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 8,
    backgroundColor: AppColors.footerBackground,
  },
  left: { flex: 1 },
  text: { color: AppTheme.errorTextColor },
});
