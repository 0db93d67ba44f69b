/** The code of a phone's app is all there. */
export const renewPage = async (): Promise<void> => {};
