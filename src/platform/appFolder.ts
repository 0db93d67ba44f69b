import { Directory, File, Paths } from 'expo-file-system';

/** Returns the URI of a folder in the app's documents, and creates the folder if needed. */
export const openFolder = (name: string): string => {
  const folder = new Directory(Paths.document, name);
  folder.create({ idempotent: true, intermediates: true });
  return folder.uri;
};

export const pathInFolder = (folder: string, fileName: string): string => new File(folder, fileName).uri;

export const fileExists = (path: string): boolean => new File(path).exists;
