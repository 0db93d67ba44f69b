import { ActivityIndicator, type ColorValue, RefreshControl, StyleSheet } from 'react-native';
import { platformFeatures } from '@/platform/platformFeatures';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppTheme } from '@/ui/theme/AppTheme';

interface RefreshProps {
  isRefreshing: boolean;
  onRefresh?: () => void;
}

const THEME_COLOR = [AppColors.themeColor];

/** Lets the user refresh a list: by pulling it down or, where that is not possible, with a button at its top. */
export const refreshParts = (enableRefresh: boolean, props: RefreshProps, colors: ColorValue[] = THEME_COLOR) => {
  if (!enableRefresh) return {};
  if (!platformFeatures.pullToRefresh) return { refreshButton: <RefreshButton {...props} /> };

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
      <ActivityIndicator aria-hidden color={AppTheme.greyIconColor} size={18} />
    ) : (
      <SvgIcon fillColor={AppTheme.greyIconColor} source={SvgIcons.Refresh} style={styles.arrow} />
    )}
  </Touchable>
);

const styles = StyleSheet.create({
  button: { alignSelf: 'flex-end', justifyContent: 'center', height: 26, paddingHorizontal: AppTheme.edge },
  arrow: { width: 18, height: 18 },
});
