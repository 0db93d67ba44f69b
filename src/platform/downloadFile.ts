import { File } from 'expo-file-system';
import { fetchFile } from './fetchFile';

export interface DownloadResult {
  bytesWritten: number;
}

export const downloadFile = async (address: string, path: string): Promise<DownloadResult> => {
  const { size } = await fetchFile(address, new File(path));
  return { bytesWritten: size };
};
