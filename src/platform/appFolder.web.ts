/** A browser shows a page no folders: what is downloaded lies where the user keeps downloads. */
export const openFolder = (name: string): string => name;

export const pathInFolder = (folder: string, fileName: string): string => `${folder}/${fileName}`;

export const fileExists = (_path: string): boolean => false;
