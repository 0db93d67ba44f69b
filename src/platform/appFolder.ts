import { Directory, File, Paths } from 'expo-file-system';

/** A folder among the app's own documents, made when it is missing. */
export const openFolder = (name: string): string => {
  const folder = new Directory(Paths.document, name);
  folder.create({ idempotent: true, intermediates: true });
  return folder.uri;
};

export const pathInFolder = (folder: string, fileName: string): string => new File(folder, fileName).uri;

export const fileExists = (path: string): boolean => new File(path).exists;
