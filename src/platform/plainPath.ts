/** Some modules of a phone take the path of a file, not its address. */
export const plainPath = (uri: string): string => decodeURIComponent(uri.replace('file://', ''));
