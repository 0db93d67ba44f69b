import { File, Paths } from 'expo-file-system';
import { genrateRandomString } from '@/utils/genrateRandomString';
import { toPlainFileName } from '@/utils/plainFileName';

/** Fails when the answer is no success. Only a whole file takes the place of an earlier one. */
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

/** For what only goes on to a printer or another app. The phone clears it away when it needs the room. */
export const fetchToPassOn = async (address: string, name: string): Promise<string> =>
  (await fetchFile(address, new File(Paths.cache, toPlainFileName(name)))).uri;
