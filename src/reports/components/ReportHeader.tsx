import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';

interface ReportHeaderProps {
  titles: readonly string[];
  /** Of each column. */
  columns: readonly StyleProp<TextStyle>[];
}

/** The head of a report table. */
export const ReportHeader = ({ titles, columns }: ReportHeaderProps) => (
  <View style={styles.row}>
    {titles.map((title, index) => (
      <ReportHeaderCell key={title} name={title} style={columns[index]} />
    ))}
  </View>
);

export const ReportHeaderCell = ({ name, style }: { name: string; style?: StyleProp<TextStyle> }) => (
  <Text style={[styles.title, style]}>{name}</Text>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 36,
    paddingHorizontal: 15,
    backgroundColor: AppColors.lightGrayBackground,
  },
  title: { color: AppColors.textGray, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.tabTitleTextSize },
});
