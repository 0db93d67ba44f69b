import { File } from 'expo-file-system';
import ReactNativeBlobUtil from 'react-native-blob-util';
import { AppStrings } from '@/resources/AppStrings';
import { askPermission, storageRefused } from './askPermission';
import { isAndroid, isUpToAndroid9 } from './isAndroid';
import { plainPath } from './plainPath';

/**
 * For what the user is to find again. Other apps of an Android phone see nothing of the app's own folder: there one looks
 * among the downloads. The phone refuses a name after some copies, so each file needs one of its own.
 */
export const addToDownloads = async (path: string): Promise<void> => {
  if (!isAndroid()) return;
  if (!(await askPermission('storage'))) throw storageRefused();
  const { fs, MediaCollection } = ReactNativeBlobUtil;
  const { name, type } = new File(path);
  if (!isUpToAndroid9()) {
    const details = { name, parentFolder: AppStrings.pavora, mimeType: type || 'application/octet-stream' };
    await MediaCollection.copyToMediaStore(details, 'Download', plainPath(path));
    return;
  }
  const folder = `${fs.dirs.LegacyDownloadDir}/${AppStrings.pavora}`;
  // It fails when the folder is there already.
  await fs.mkdir(folder).catch(() => undefined);
  await fs.cp(plainPath(path), `${folder}/${name}`);
};
