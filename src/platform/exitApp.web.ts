import { leavePage } from './backKey.web';

/** A page cannot close itself. */
export const exitApp = leavePage;

/** The way on after a failure. */
export const leaveBrokenApp = (): void => window.location.reload();
