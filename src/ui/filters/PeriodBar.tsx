import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';

interface PeriodBarProps {
  /** Already formatted for display. */
  period: string;
  onPress: () => void;
}

/** The period of a statement. The user taps it to choose another one. */
export const PeriodBar = ({ period, onPress }: PeriodBarProps) => (
  <View style={styles.bar}>
    <Text style={styles.label}>{AppStrings.timePeriod}</Text>
    <PeriodButton onPress={onPress} period={period} />
  </View>
);

export const PeriodButton = ({ period, onPress }: PeriodBarProps) => (
  <Touchable
    accessibilityLabel={`${AppStrings.timePeriod}, ${period}`}
    accessibilityRole="button"
    onPress={onPress}
    style={styles.button}
  >
    <Text style={styles.period}>{period}</Text>
    <Picture source={AppImages.DOWN_ARROW_ICON} style={styles.arrow} />
  </Touchable>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: AppTheme.edge,
    backgroundColor: AppColors.white,
  },
  label: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.largeTextSize },
  button: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  period: { color: AppColors.selectionBlue, fontFamily: AppTheme.appBoldFont, fontSize: AppTheme.mediumTextSize },
  arrow: { width: 10, height: 10, marginLeft: 6, resizeMode: 'contain' },
});
