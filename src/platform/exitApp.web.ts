import { leavePage } from './backKey.web';

/** A page cannot close itself, so this goes back to the page before it. */
export const exitApp = leavePage;

/** Restarts the app after a fatal error. */
export const restartApp = (): void => window.location.reload();
