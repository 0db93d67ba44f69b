/** The browser itself asks the user when the page opens the camera. */
export const askPermission = async (_what: 'camera' | 'storage'): Promise<boolean> => true;
