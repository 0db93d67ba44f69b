import { ActivityIndicator, type ColorValue, RefreshControl, StyleSheet, Text } from 'react-native';
import { toolkit } from '@/platform/toolkit';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';

interface RefreshProps {
  isRefreshing: boolean;
  onRefresh?: () => void;
}

const THEME_COLOR = [AppColors.themeColor];

/** What loads a list anew: the control for pulling it down or, where it cannot be pulled, a button for its top. */
export const refreshParts = (enableRefresh: boolean, props: RefreshProps, colors: ColorValue[] = THEME_COLOR) => {
  if (!enableRefresh) return {};
  if (!toolkit.pullToRefresh) return { refreshButton: <RefreshButton {...props} /> };

  const { isRefreshing, onRefresh } = props;
  return {
    refreshControl: (
      <RefreshControl colors={colors} onRefresh={onRefresh} refreshing={isRefreshing} tintColor={colors[0]} />
    ),
  };
};

const RefreshButton = ({ isRefreshing, onRefresh }: RefreshProps) => (
  <Touchable
    accessibilityLabel="Refresh"
    accessibilityRole="button"
    aria-busy={isRefreshing}
    disabled={isRefreshing}
    onPress={() => onRefresh?.()}
    style={styles.button}
  >
    {isRefreshing ? (
      <ActivityIndicator aria-hidden color={AppColors.themeColor} size="small" />
    ) : (
      <Text style={styles.title}>Refresh</Text>
    )}
  </Touchable>
);

const styles = StyleSheet.create({
  button: { height: 40, alignItems: 'center', justifyContent: 'center' },
  title: { color: AppColors.themeColor, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.mediumTextSize },
});
