/** The URL of a record's first picture, which serves as its thumbnail. */
export const getFirstImage = (images?: readonly { url?: string }[] | null): string | undefined => images?.[0]?.url;
