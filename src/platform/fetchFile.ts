import { File, Paths } from 'expo-file-system';
import { genrateRandomString } from '@/utils/genrateRandomString';
import { toPlainFileName } from '@/utils/plainFileName';

/**
 * Downloads into a temporary file first, so that a failed download never damages an earlier copy. An HTTP error counts
 * as a failure.
 */
export const fetchFile = async (address: string, target: File): Promise<File> => {
  const partial = new File(Paths.cache, genrateRandomString());
  try {
    const whole = await File.downloadFileAsync(address, partial);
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
