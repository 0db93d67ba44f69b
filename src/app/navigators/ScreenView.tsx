import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { AppColors } from '@/resources/AppColors';
import { ScreenShown } from '@/navigation/screenShown';
import { shownRoute } from '@/navigation/shownRoute';
import { ScreenTitleId, titleIdOf } from '@/navigation/screenTitle';
import type { Route } from '@/navigation/types';
import type { AppState } from '@/services/state';
import { AboveKeyboard } from '@/ui/sheets/AboveKeyboard';
import { ScreenPlaceholder } from './ScreenPlaceholder';
import { screenOf } from './screens';
import { useScreen } from './useScreen';

/** A screen below its header. Renders again only when its own route changes. */
export const ScreenView = memo(function ScreenView({ route }: { route: Route }) {
  const { screen: Screen, navigation, options } = useScreen(route);
  const { getState } = useStore<AppState>();
  // Every pressable widget on the screen uses this, so it must stay the same function when the parameters change.
  const isShown = useCallback(() => shownRoute(getState().nav).id === route.id, [getState, route.id]);
  if (typeof Screen === 'string') {
    const { fetch } = screenOf(route.routeName);
    return <ScreenPlaceholder hasFailed={Screen === 'failed'} navigation={navigation} onRetry={fetch} />;
  }
  return (
    <ScreenShown.Provider value={isShown}>
      <ScreenTitleId value={titleIdOf(route)}>
        <AboveKeyboard style={styles.screen}>
          {options.header}
          <View style={styles.body}>
            <Screen navigation={navigation} />
          </View>
        </AboveKeyboard>
      </ScreenTitleId>
    </ScreenShown.Provider>
  );
});

const styles = StyleSheet.create({
  screen: { backgroundColor: AppColors.white },
  body: { flex: 1 },
});
