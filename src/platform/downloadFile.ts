import { File, Paths } from 'expo-file-system';
import { genrateRandomString } from '@/utils/genrateRandomString';

export interface DownloadResult {
  bytesWritten: number;
}

/** Fails when the answer is no success. Only a whole file takes the place of an earlier one. */
export const downloadFile = async (address: string, path: string): Promise<DownloadResult> => {
  const partial = new File(Paths.cache, genrateRandomString());
  try {
    const whole = await File.downloadFileAsync(address, partial);
    await whole.move(new File(path), { overwrite: true });
    return { bytesWritten: whole.size };
  } catch (failure) {
    if (partial.exists) partial.delete();
    throw failure;
  }
};
