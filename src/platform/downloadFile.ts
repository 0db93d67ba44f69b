import { File, Paths } from 'expo-file-system';
import ReactNativeBlobUtil from 'react-native-blob-util';
import { AppStrings } from '@/resources/AppStrings';
import { genrateRandomString } from '@/utils/genrateRandomString';
import { askPermission } from './askPermission';
import { isAndroid } from './isAndroid';

export interface DownloadResult {
  bytesWritten: number;
}

/** Other apps of an Android phone see nothing of the app's own folder: users look for a file among the downloads. */
const addToDownloads = ({ name, type, uri }: File): Promise<unknown> =>
  ReactNativeBlobUtil.MediaCollection.copyToMediaStore(
    { name, parentFolder: AppStrings.pavora, mimeType: type || 'application/octet-stream' },
    'Download',
    decodeURIComponent(uri.replace('file://', '')),
  );

/** Fails when the answer is no success. Only a whole file takes the place of an earlier one. */
export const downloadFile = async (address: string, path: string): Promise<DownloadResult> => {
  const partial = new File(Paths.cache, genrateRandomString());
  try {
    const whole = await File.downloadFileAsync(address, partial);
    await whole.move(new File(path), { overwrite: true });
    // Whoever says no can still open the file from here.
    if (isAndroid() && (await askPermission('storage'))) await addToDownloads(whole);
    return { bytesWritten: whole.size };
  } catch (failure) {
    if (partial.exists) partial.delete();
    throw failure;
  }
};
