/** The browser has put the file there with its download. */
export const addToDownloads = async (_path: string): Promise<void> => {};
