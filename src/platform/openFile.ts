import { File } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { shareAsync } from 'expo-sharing';
import { isAndroid } from './isAndroid';

const GRANT_READ_PERMISSION = 1;

/** Other apps of an Android phone may not read the app's files by their paths, only through a content address. */
const view = (path: string, mimeType: string): Promise<unknown> =>
  startActivityAsync('android.intent.action.VIEW', {
    data: new File(path).contentUri,
    type: mimeType,
    flags: GRANT_READ_PERMISSION,
  });

const hand = (path: string, mimeType: string): Promise<unknown> => shareAsync(path, { mimeType });

/** Opens a stored file in an app of the user's choice; where none shows it, the file can still be handed on. */
export const openFile = (path: string, mimeType: string): void => {
  const shown = isAndroid() ? view(path, mimeType).catch(() => hand(path, mimeType)) : hand(path, mimeType);
  shown.catch((failure) => console.warn('File not opened:', String(failure)));
};
