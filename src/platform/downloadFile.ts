import { File } from 'expo-file-system';
import ReactNativeBlobUtil from 'react-native-blob-util';
import { AppStrings } from '@/resources/AppStrings';
import { askPermission } from './askPermission';
import { fetchFile } from './fetchFile';
import { isAndroid, isUpToAndroid9 } from './isAndroid';

export interface DownloadResult {
  bytesWritten: number;
}

/** Other apps of an Android phone see nothing of the app's own folder: users look for a file among the downloads. */
const addToDownloads = async ({ name, type, uri }: File): Promise<unknown> => {
  const { fs, MediaCollection } = ReactNativeBlobUtil;
  const path = decodeURIComponent(uri.replace('file://', ''));
  if (!isUpToAndroid9()) {
    const details = { name, parentFolder: AppStrings.pavora, mimeType: type || 'application/octet-stream' };
    return MediaCollection.copyToMediaStore(details, 'Download', path);
  }
  const folder = `${fs.dirs.LegacyDownloadDir}/${AppStrings.pavora}`;
  // It fails when the folder is there already.
  await fs.mkdir(folder).catch(() => undefined);
  return fs.cp(path, `${folder}/${name}`);
};

export const downloadFile = async (address: string, path: string): Promise<DownloadResult> => {
  const file = await fetchFile(address, new File(path));
  // Whoever says no can still open the file from here.
  if (isAndroid() && (await askPermission('storage'))) await addToDownloads(file);
  return { bytesWritten: file.size };
};
