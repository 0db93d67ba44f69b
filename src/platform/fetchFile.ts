import { retry } from 'es-toolkit';
import { File, Paths } from 'expo-file-system';
import { genrateRandomString } from '@/utils/genrateRandomString';
import { toPlainFileName } from '@/utils/plainFileName';
import { isAndroid } from './isAndroid';

/**
 * Android ends a download after ten seconds without data, which is too soon on a slow network. iPhones wait for a minute,
 * and three would be too long on a dead one.
 */
const countRetries = () => (isAndroid() ? 2 : 0);

/**
 * Downloads into a temporary file first, so that a failed download never damages an earlier copy. An HTTP error counts
 * as a failure.
 */
export const fetchFile = async (address: string, target: File): Promise<File> => {
  const partial = new File(Paths.cache, genrateRandomString());
  try {
    // An attempt that has failed may have left a part of the file, which `idempotent` replaces.
    const whole = await retry(() => File.downloadFileAsync(address, partial, { idempotent: true }), countRetries());
    await whole.move(target, { overwrite: true });
    return whole;
  } catch (failure) {
    if (partial.exists) partial.delete();
    throw failure;
  }
};

/**
 * Downloads a file only to print it or to pass it to another app. It goes to the cache, which the phone clears when it
 * needs space.
 */
export const fetchToCache = async (address: string, name: string): Promise<string> =>
  (await fetchFile(address, new File(Paths.cache, toPlainFileName(name)))).uri;
