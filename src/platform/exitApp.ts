import { reloadAppAsync } from 'expo';
import { BackHandler } from 'react-native';

/** Android moves the app to the background. iOS does not let an app close itself. */
export const exitApp = (): void => BackHandler.exitApp();

/** Restarts the app after a fatal error. If it were only closed, it would reopen in the same broken state. */
export const restartApp = (): void => void reloadAppAsync();
