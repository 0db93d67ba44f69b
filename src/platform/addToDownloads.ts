import { File } from 'expo-file-system';
import ReactNativeBlobUtil from 'react-native-blob-util';
import { AppStrings } from '@/resources/AppStrings';
import { askPermission, storageRefused } from './askPermission';
import { isAndroid, isUpToAndroid9 } from './isAndroid';
import { plainPath } from './plainPath';

/**
 * Copies a file to Android's Downloads folder, since the app's own folder is hidden from the user and from other apps.
 * Each file needs a unique name: Android refuses one that has been used several times. Returns false on iPhones, where
 * apps have no access to such a folder.
 */
export const addToDownloads = async (path: string): Promise<boolean> => {
  if (!isAndroid()) return false;
  if (!(await askPermission('storage'))) throw storageRefused();
  const { fs, MediaCollection } = ReactNativeBlobUtil;
  const { name, type } = new File(path);
  if (!isUpToAndroid9()) {
    const details = { name, parentFolder: AppStrings.pavora, mimeType: type || 'application/octet-stream' };
    await MediaCollection.copyToMediaStore(details, 'Download', plainPath(path));
    return true;
  }
  const folder = `${fs.dirs.LegacyDownloadDir}/${AppStrings.pavora}`;
  // `mkdir` fails when the folder already exists.
  await fs.mkdir(folder).catch(() => undefined);
  await fs.cp(plainPath(path), `${folder}/${name}`);
  return true;
};
