import { Image, StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { periodText, type TimePeriod } from '../timePeriod';
import { reportStyles } from './reportStyles';

interface TimePeriodBarProps {
  filter: TimePeriod;
  onPress: () => void;
}

/** The period of a financial statement; a tap on it leads to the others. */
export const TimePeriodBar = ({ filter, onPress }: TimePeriodBarProps) => (
  <View style={styles.bar}>
    <Text style={styles.label}>{AppStrings.timePeriod}</Text>
    <TimePeriodButton filter={filter} onPress={onPress} />
  </View>
);

export const TimePeriodButton = ({ filter, onPress }: TimePeriodBarProps) => (
  <Touchable
    accessibilityLabel={`${AppStrings.timePeriod}, ${periodText(filter)}`}
    accessibilityRole="button"
    onPress={onPress}
    style={styles.period}
  >
    <Text style={reportStyles.blueText}>{periodText(filter)}</Text>
    <Image source={AppImages.DOWN_ARROW_ICON} style={styles.arrow} />
  </Touchable>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 15,
    backgroundColor: AppColors.white,
  },
  label: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.largeTextSize },
  period: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  arrow: { width: 10, height: 10, marginLeft: 6, resizeMode: 'contain' },
});
