import { File, Paths } from 'expo-file-system';
import { genrateRandomString } from '@/utils/genrateRandomString';
import { toPlainFileName } from '@/utils/plainFileName';

/**
 * Downloads into a temporary file first, so that a failed download never damages an earlier copy. An HTTP error counts
 * as a failure.
 */
export const fetchFile = async (address: string, target: File): Promise<File> => {
  const file = new File(Paths.cache, genrateRandomString());
  try {
    // Not `File.downloadFileAsync`: while it runs, Android cannot read the tokens, so that all requests have to wait. It
    // also gives up after ten seconds without data. A task of this type waits for a minute, on iPhones too.
    await File.createDownloadTask(address, file, { sessionType: 'foreground' }).downloadAsync();
    await file.move(target, { overwrite: true });
    return file;
  } catch (failure) {
    if (file.exists) file.delete();
    throw failure;
  }
};

/**
 * Downloads a file only to print it or to pass it to another app. It goes to the cache, which the phone clears when it
 * needs space.
 */
export const fetchToCache = async (address: string, name: string): Promise<string> =>
  (await fetchFile(address, new File(Paths.cache, toPlainFileName(name)))).uri;
