/** The browser's own download has already put the file there. */
export const addToDownloads = async (_path: string): Promise<boolean> => true;
