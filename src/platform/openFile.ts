import { File } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { shareAsync } from 'expo-sharing';
import ReactNativeBlobUtil from 'react-native-blob-util';
import { isAndroid } from './isAndroid';
import { plainPath } from './plainPath';

const GRANT_READ_PERMISSION = 1;

/** Other Android apps cannot read the app's files by their paths, only through a content URI. */
const viewOnAndroid = (path: string, mimeType: string): Promise<unknown> =>
  startActivityAsync('android.intent.action.VIEW', {
    data: new File(path).contentUri,
    type: mimeType,
    flags: GRANT_READ_PERMISSION,
  });

const viewOnIphone = (path: string): Promise<unknown> => ReactNativeBlobUtil.ios.openDocument(plainPath(path));

const hand = (path: string, mimeType: string): Promise<unknown> => shareAsync(path, { mimeType });

/** Shows a stored file, on Android in an app of the user's choice. If none can show it, the user can share it. */
export const openFile = (path: string, mimeType: string): void => {
  const shown = isAndroid() ? viewOnAndroid(path, mimeType) : viewOnIphone(path);
  shown
    .catch(() => hand(path, mimeType))
    .catch((failure: unknown) => console.warn('File not opened:', String(failure)));
};
