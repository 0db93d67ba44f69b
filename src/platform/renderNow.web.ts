/** Nothing to do in browsers, where React renders after each event. */
export const renderNow = (): void => {};
