/** The browser itself offers to open a file that it has downloaded. */
export const openFile = (_path: string, _mimeType: string): void => {};
