import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { reportStyles } from './reportStyles';

const { table60Width, table40Width, table30Width, table35Width } = reportStyles;

const columns = { 2: [table60Width, table40Width], 3: [table30Width, table35Width, table35Width] };

/** The title row of a report table with two or three columns. */
export const ReportHeader = ({ titles }: { titles: readonly string[] }) => (
  <View style={styles.row}>
    {titles.map((title, index) => (
      <ReportHeaderCell key={title} name={title} style={columns[titles.length === 2 ? 2 : 3][index]} />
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
    paddingHorizontal: AppTheme.edge,
    backgroundColor: AppColors.lightGrayBackground,
  },
  title: { color: AppColors.textGray, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.tabTitleTextSize },
});
