import { memo, useMemo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { AppColors } from '@/resources/AppColors';
import { ErrorTexts } from '@/resources/ErrorTexts';
import type { AppState } from '@/services/state';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { createNavigation } from '../navigation/createNavigation';
import type { Route } from '../navigation/types';
import { fetchScreen, optionsOf, useScreen } from './useScreen';

/** One screen with the header that it asks for. Drawn again only when its own route changes. */
export const ScreenView = memo(function ScreenView({ route }: { route: Route }) {
  const store = useStore<AppState>();
  const navigation = useMemo(() => createNavigation(store, route), [store, route]);
  const Screen = useScreen(route.routeName);

  if (Screen === 'loading') return <View style={styles.screen} />;
  if (Screen === 'failed') return <LoadingFailed onRetry={() => fetchScreen(route.routeName)} />;
  return (
    <View style={styles.screen}>
      {optionsOf(Screen, navigation).header}
      <View style={styles.body}>
        <Screen navigation={navigation} />
      </View>
    </View>
  );
});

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
