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
const addToDownloads = ({ name, type, uri }: File): Promise<unknown> =>
  ReactNativeBlobUtil.MediaCollection.copyToMediaStore(
    isUpToAndroid9()
      ? // There the package joins the texts to a path as they are, and ends a name of unknown type in ".bin".
        { name, parentFolder: `/${AppStrings.pavora}`, mimeType: '' }
      : { name, parentFolder: AppStrings.pavora, mimeType: type || 'application/octet-stream' },
    'Download',
    decodeURIComponent(uri.replace('file://', '')),
  );

export const downloadFile = async (address: string, path: string): Promise<DownloadResult> => {
  const file = await fetchFile(address, new File(path));
  // Whoever says no can still open the file from here.
  if (isAndroid() && (await askPermission('storage'))) await addToDownloads(file);
  return { bytesWritten: file.size };
};
