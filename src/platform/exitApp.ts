import { reloadAppAsync } from 'expo';
import { BackHandler } from 'react-native';
import { isAndroid } from './isAndroid';

export const exitApp = (): void => BackHandler.exitApp();

/** The way on after a failure. iOS lets no app end itself: there it starts anew. */
export const leaveBrokenApp = (): void => {
  if (isAndroid()) exitApp();
  else void reloadAppAsync();
};
