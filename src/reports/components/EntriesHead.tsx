import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';

/** The column titles above a list of entries. */
export const EntriesHead = ({ title }: { title: string }) => (
  <View style={styles.head}>
    <Text style={styles.text}>{title}</Text>
    <Text style={styles.text}>{AppStrings.amount}</Text>
  </View>
);

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 36,
    paddingHorizontal: AppTheme.edge,
    backgroundColor: AppTheme.chipColor,
  },
  text: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.tabTitleTextSize },
});
