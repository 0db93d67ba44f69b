import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { ActionTypes } from '@/services/ActionTypes';
import type { Navigation } from '@/navigation/types';
import { titleShownMs } from '@/platform/titleShownMs';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppDispatch } from '@/services/state';
import { AppTitle } from '../components/AppTitle';
import { signOutWithOtherTabs } from '../signOutWithOtherTabs';
import { leaveSplash } from '../leaveSplash';

const TITLE_MS = 3000;

/**
 * True until this screen has opened once. In a browser, the title was then already visible while the app loaded, so it
 * stays for less time than after a sign-out.
 */
let isStart = true;

/** The first screen after a start or a sign-out. It shows the title for a moment, then moves on. */
export const Splash = ({ navigation }: { navigation: Navigation }) => {
  const dispatch = useDispatch<AppDispatch>();

  useEffect(() => {
    dispatch(signOutWithOtherTabs());
    localStorageHelper.setStorageItem({ key: StorageKeys.FROM_LOGIN, value: AppStrings.false }).catch(() => undefined);
  }, [dispatch]);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const leaveLater = (afterMs = TITLE_MS) => {
      clearTimeout(timer);
      timer = setTimeout(() => {
        // If the device's storage cannot be read, try again later: moving on would sign the user out.
        dispatch(leaveSplash()).catch(() => leaveLater());
      }, afterMs);
    };
    leaveLater(isStart ? TITLE_MS - titleShownMs() : TITLE_MS);
    isStart = false;
    // If this screen is still open below the others, a sign-out only brings it back into focus.
    const focus = navigation.addListener('didFocus', ({ action }) => {
      if (action.type === ActionTypes.global.LOGOUT) leaveLater();
    });
    return () => {
      clearTimeout(timer);
      focus.remove();
    };
    // `navigation` is not a dependency, because it belongs to the same route for as long as the screen is open.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [dispatch, navigation.state.id]);

  return (
    <View style={styles.screen}>
      <AppTitle />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', paddingHorizontal: '10%', backgroundColor: AppColors.themeColor },
});
