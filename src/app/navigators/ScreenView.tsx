import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import type { Navigation, Route } from '@/navigation/types';
import { LoadingFailed } from './LoadingFailed';
import { type ScreenComponent, screenOf } from './screens';
import { useScreen } from './useScreen';

/** One screen under the header that it asks for. Drawn again only when its own route changes. */
export const ScreenView = memo(function ScreenView({ route }: { route: Route }) {
  const { screen, navigation, options } = useScreen(route);
  if (screen === 'failed') return <LoadingFailed onRetry={screenOf(route.routeName).fetch} />;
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

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  body: { flex: 1 },
});
