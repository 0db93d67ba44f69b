import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { Navigation, Route } from '../navigation/types';
import type { ScreenComponent } from './screens';
import { fetchScreen, useScreen } from './useScreen';

/** One screen under the header that it asks for. Drawn again only when its own route changes. */
export const ScreenView = memo(function ScreenView({ route }: { route: Route }) {
  const { screen, navigation, options } = useScreen(route);
  if (screen === 'failed') return <LoadingFailed onRetry={() => fetchScreen(route.routeName)} />;
  return (
    <View style={styles.screen}>
      {options.header}
      <View style={styles.body}>{screen !== 'loading' && <Loaded navigation={navigation} Screen={screen} />}</View>
    </View>
  );
});

const Loaded = ({ Screen, navigation }: { Screen: ScreenComponent; navigation: Navigation }) => (
  <Screen navigation={navigation} />
);

/** In a browser a screen may not arrive, and the next attempt may succeed. */
const LoadingFailed = ({ onRetry }: { onRetry: () => void }) => (
  <View style={[styles.screen, styles.failure]}>
    <TextLabel text={ErrorTexts.somethingWentWrong} />
    <Pressable accessibilityRole="button" onPress={onRetry} style={styles.retry}>
      <TextLabel style={styles.retryText} text="Try again" />
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  body: { flex: 1 },
  failure: { alignItems: 'center', justifyContent: 'center' },
  retry: { padding: 14 },
  retryText: { color: AppTheme.textButtonColor },
});
