import { File } from 'expo-file-system';

export interface LocalFile {
  uri: string;
  /** MIME type; it goes along as the content type. */
  type: string;
}

/** Puts the content of a file to an address as it is. The result is the status of the answer. */
export const sendFile = async (
  address: string,
  { uri, type }: LocalFile,
  onProgress: (fraction: number) => void,
): Promise<number> => {
  const { status } = await new File(uri).upload(address, {
    httpMethod: 'PUT',
    headers: { 'Content-Type': type },
    onProgress: ({ bytesSent, totalBytes }) => {
      if (totalBytes > 0) onProgress(bytesSent / totalBytes);
    },
  });
  return status;
};
