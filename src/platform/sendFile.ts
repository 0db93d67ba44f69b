import { File } from 'expo-file-system';

export interface LocalFile {
  uri: string;
  /** MIME type, sent as the `Content-Type`. */
  type: string;
}

/** Uploads a file as it is, by HTTP PUT, and returns the status of the reply. */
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
