/** A web page has no access to folders: its files go where the browser keeps downloads. */
export const openFolder = (name: string): string => name;

export const pathInFolder = (folder: string, fileName: string): string => `${folder}/${fileName}`;

export const fileExists = (_path: string): boolean => false;
