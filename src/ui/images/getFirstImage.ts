/** The thumbnail of something with pictures. */
export const getFirstImage = (images?: readonly { url?: string }[] | null): string | undefined => images?.[0]?.url;
