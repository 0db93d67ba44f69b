/** A phone shows the title once the app draws it. */
export const titleShownMs = (): number => 0;
