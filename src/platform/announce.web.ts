/** A browser reads out what appears in a live region. */
export const announce = (_text: string): void => {};
