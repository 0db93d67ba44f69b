/** A browser asks by itself when a page turns to the camera. */
export const askPermission = async (_what: 'camera' | 'storage'): Promise<boolean> => true;
