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
import { followOtherPages } from '../followOtherPages';
import { leaveSplash } from '../leaveSplash';

const TITLE_MS = 3000;

/** A slow start has already taken some of that time; a sign-out shows the title anew. */
let isStart = true;

/** The first screen of every start, and the one to which a sign-out returns: shows the title, then leads on. */
export const Splash = ({ navigation }: { navigation: Navigation }) => {
  const dispatch = useDispatch<AppDispatch>();

  useEffect(() => {
    dispatch(followOtherPages());
    localStorageHelper.setStorageItem({ key: StorageKeys.FROM_LOGIN, value: AppStrings.false }).catch(() => undefined);
  }, [dispatch]);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const leadOnLater = (afterMs = TITLE_MS) => {
      clearTimeout(timer);
      timer = setTimeout(() => {
        // What the device cannot read now it may read in a moment; leaving for anywhere would sign the user out.
        dispatch(leaveSplash()).catch(() => leadOnLater());
      }, afterMs);
    };
    leadOnLater(isStart ? TITLE_MS - titleShownMs() : TITLE_MS);
    isStart = false;
    // It may have stayed below the other screens, and a sign-out then only brings it up again.
    const focus = navigation.addListener('didFocus', ({ action }) => {
      if (action.type === ActionTypes.global.LOGOUT) leadOnLater();
    });
    return () => {
      clearTimeout(timer);
      focus.remove();
    };
    // The route stays the same for the life of the screen.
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
