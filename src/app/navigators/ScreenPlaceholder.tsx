import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { routeBelow } from '@/navigation/routeBelow';
import { TAB_ROUTES } from '@/navigation/screenList';
import type { Navigation } from '@/navigation/types';
import { AppColors } from '@/resources/AppColors';
import type { AppState } from '@/services/state';
import { BackButton } from '@/ui/headers/BackButton';
import { HeaderFrame } from '@/ui/headers/HeaderFrame';
import { LoadingPlaceholder } from './LoadingPlaceholder';

interface Props {
  /** Missing while the code of the home tabs is loading. */
  navigation?: Navigation;
  hasFailed: boolean;
  onRetry: () => void;
}

/** Shown while a screen's code is loading: a header without a title, and the back button. */
export const ScreenPlaceholder = ({ navigation, hasFailed, onRetry }: Props) => {
  const { getState } = useStore<AppState>();
  return (
    <View style={styles.screen}>
      <HeaderFrame>
        {navigation && isOpenedOverAnother(getState(), navigation) && <BackButton navigation={navigation} />}
      </HeaderFrame>
      <View style={styles.body}>
        <LoadingPlaceholder hasFailed={hasFailed} onRetry={onRetry} />
      </View>
    </View>
  );
};

const isOpenedOverAnother = ({ nav }: AppState, { state: { id, routeName } }: Navigation) =>
  !TAB_ROUTES.some((tab) => tab === routeName) && routeBelow(nav, id) !== undefined;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  body: { flex: 1 },
});
