import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { emptyListText } from '@/ui/theme/commonStyles';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

// Separator, empty view and spinner for lists of entries

export const EntrySeparator = () => <View style={styles.line} />;

export const renderNoData = () => (
  <View style={styles.centred}>
    <TextLabel style={emptyListText} text={AppStrings.noData} />
  </View>
);

export const renderSpinner = () => (
  <View style={styles.centred}>
    <AppSpinner />
  </View>
);

const styles = StyleSheet.create({
  line: { height: 1, backgroundColor: AppTheme.chipColor },
  centred: { flex: 1, minHeight: 100, alignItems: 'center', justifyContent: 'center' },
});
