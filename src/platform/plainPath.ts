/** Some native modules take a file's path instead of its URI. */
export const plainPath = (uri: string): string => decodeURIComponent(uri.replace('file://', ''));
