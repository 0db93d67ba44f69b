import { File } from 'expo-file-system';

/** The content of a stored file, as base64 text. */
export const readPicture = (path: string): Promise<string> => new File(path).base64();
