import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { OnOffSwitch } from '@/ui/selection/OnOffSwitch';
import { AppTheme } from '@/ui/theme/AppTheme';
import { convertToCurrency } from '@/utils/format';
import { roundOff } from '@/utils/roundOff';
import { summaryTexts } from './summaryTexts';

interface ExclusiveDiscountRowProps {
  isApplied: boolean;
  /** The discount agreed with the party, in rupees. */
  amount?: number;
  canEdit: boolean;
  onSwitch: (isApplied: boolean) => void;
  onViewTerms: () => void;
  onViewApplied: () => void;
}

/** Switches the discounts agreed with the party on or off for this voucher. */
export const ExclusiveDiscountRow = ({
  isApplied,
  amount = 0,
  canEdit,
  onSwitch,
  onViewTerms,
  onViewApplied,
}: ExclusiveDiscountRowProps) => (
  <View style={styles.block}>
    <View style={styles.row}>
      <Text style={[summaryTexts.normal, styles.text]}>{AppStrings.exclusiveDiscount}</Text>
      {canEdit && (
        <OnOffSwitch
          accessibilityLabel={AppStrings.exclusiveDiscount}
          falseStateBGColor={AppColors.textGray}
          falseStateCircleBGColor={AppColors.white}
          onValueChange={onSwitch}
          trueStateBGColor={AppColors.blueLink}
          trueStateCircleColor={AppColors.blueLink}
          value={isApplied}
        />
      )}
    </View>
    <View style={styles.row}>
      <Touchable accessibilityRole="button" disabled={!isApplied} onPress={onViewTerms}>
        <Text style={summaryTexts.linkItalic}>{`(${canEdit ? AppStrings.viewNEdit : AppStrings.view})`}</Text>
      </Touchable>
      {isApplied ? (
        <Touchable accessibilityRole="button" onPress={onViewApplied} style={styles.text}>
          <Text style={styles.applied}>
            {`(${AppStrings.discountApplied} Rs. ${convertToCurrency(roundOff(amount))})`}
          </Text>
        </Touchable>
      ) : (
        <Text style={styles.notApplied}>{AppStrings.applyDiscount}</Text>
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  block: { paddingHorizontal: AppTheme.edge, paddingVertical: 8, gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  text: { flexShrink: 1 },
  applied: { ...summaryTexts.small, color: AppColors.blueLink, textAlign: 'right' },
  notApplied: { ...summaryTexts.small, color: AppColors.black },
});
