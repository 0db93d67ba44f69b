/** The browser has already offered the file with its download. */
export const openFile = (_path: string, _mimeType: string): void => {};
