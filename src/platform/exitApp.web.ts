/** A page cannot close itself: it leaves for the page before it, past its own entry and the guard of the back key. */
export const exitApp = (): void => window.history.go(-2);

/** The way on after a failure. */
export const leaveBrokenApp = (): void => window.location.reload();
