import { ActivityIndicator, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';

interface RefreshButtonProps {
  isRefreshing: boolean;
  onRefresh?: () => void;
}

/** Stands above the first row where a list cannot be pulled down. */
export const RefreshButton = ({ isRefreshing, onRefresh }: RefreshButtonProps) => (
  <TouchableOpacity
    accessibilityLabel="Refresh"
    accessibilityRole="button"
    disabled={isRefreshing}
    onPress={() => onRefresh?.()}
    style={styles.button}
  >
    {isRefreshing ? (
      <ActivityIndicator color={AppColors.themeColor} size="small" />
    ) : (
      <Text style={styles.title}>Refresh</Text>
    )}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: { height: 40, alignItems: 'center', justifyContent: 'center' },
  title: { color: AppColors.themeColor, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.mediumTextSize },
});
