import axios from 'axios';
import type { LocalFile } from './sendFile';

/** In a browser, a picked file has a `blob:` URL. */
export const sendFile = async (
  address: string,
  { uri, type }: LocalFile,
  onProgress: (fraction: number) => void,
): Promise<number> => {
  const content = await (await fetch(uri)).blob();
  const { status } = await axios.put(address, content, {
    headers: { 'Content-Type': type },
    onUploadProgress: ({ progress }) => {
      if (progress !== undefined) onProgress(progress);
    },
    validateStatus: () => true,
  });
  return status;
};
