import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppTitle } from '@/auth/components/AppTitle';
import { AppColors } from '@/resources/AppColors';
import type { Navigation, Route } from '../navigation/types';
import { LoadingFailed } from './LoadingFailed';
import { type ScreenComponent, screenOf } from './screens';
import { useScreen } from './useScreen';

/** One screen under the header that it asks for. Drawn again only when its own route changes. */
export const ScreenView = memo(function ScreenView({ route }: { route: Route }) {
  const { screen, navigation, options } = useScreen(route);
  if (screen === 'failed') return <LoadingFailed onRetry={screenOf(route.routeName).fetch} />;
  if (screen === 'loading' && route.routeName === 'Splash') return <LaunchView />;
  return (
    <View style={styles.screen}>
      {options.header}
      <View style={styles.body}>{screen !== 'loading' && <Loaded navigation={navigation} Screen={screen} />}</View>
    </View>
  );
});

/** The first thing that a start shows. The splash screen looks the same, so nobody sees it take over. */
const LaunchView = () => (
  <View style={[styles.screen, styles.launch]}>
    <AppTitle />
  </View>
);

const Loaded = ({ Screen, navigation }: { Screen: ScreenComponent; navigation: Navigation }) => (
  <Screen navigation={navigation} />
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  body: { flex: 1 },
  launch: { justifyContent: 'center', paddingHorizontal: '10%', backgroundColor: AppColors.themeColor },
});
