import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { reportDays } from '@/utils/reportPeriod';
import type { FilterPeriod } from '@/utils/timeFilter';

interface FilterHeadingProps {
  companyName: string;
  period: FilterPeriod;
  /** Whether the period is called by its title, too. */
  showsTitle?: boolean;
  onPress: () => void;
}

/** Whose report it is and over which days; these lead to the filter. */
export const FilterHeading = ({ companyName, period, showsTitle = false, onPress }: FilterHeadingProps) => {
  // After midnight "Today" is another day, also where nothing else has changed.
  const days = useSelector(() => Object.values(reportDays(period)).join(' - '));
  return (
    <View style={styles.heading}>
      <TextLabel containerStyle={styles.name} style={styles.company} text={companyName} />
      <Touchable accessibilityRole="button" onPress={onPress} style={styles.period}>
        <Text style={styles.text}>
          {showsTitle && `${period.title} - `}
          <Text style={styles.days}>{days}</Text>
        </Text>
      </Touchable>
    </View>
  );
};

const styles = StyleSheet.create({
  heading: { alignItems: 'center', paddingTop: 10, backgroundColor: AppColors.white },
  name: { maxWidth: '100%', paddingHorizontal: AppTheme.edge },
  company: {
    color: AppColors.black,
    fontFamily: AppTheme.appMediumFont,
    fontSize: AppTheme.extraLargeTextSize,
    textAlign: 'center',
  },
  period: { minHeight: 44, justifyContent: 'center', paddingHorizontal: AppTheme.edge },
  text: { color: AppColors.black, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.mediumTextSize },
  days: { color: AppColors.blueGlossy },
});
