import { reloadAppAsync } from 'expo';
import { BackHandler } from 'react-native';

/** Android only puts the app behind the others; iOS lets no app go by itself. */
export const exitApp = (): void => BackHandler.exitApp();

/** The way on after a failure: the app starts anew. Left, it would come back as it was. */
export const leaveBrokenApp = (): void => void reloadAppAsync();
