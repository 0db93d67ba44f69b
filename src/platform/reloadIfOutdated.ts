/** A phone has all of the app's code, so no part can be missing after an update. */
export const reloadIfOutdated = async (): Promise<void> => {};
