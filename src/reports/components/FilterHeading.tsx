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
  /** Whether to show the title of the period, such as "Today", before its dates. */
  showsTitle?: boolean;
  onPress: () => void;
}

/** The company and the period of a report. A tap on the period opens the filter. */
export const FilterHeading = ({ companyName, period, showsTitle = false, onPress }: FilterHeadingProps) => {
  // The selector runs after every action, so "Today" is correct after midnight even if no prop has changed.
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
