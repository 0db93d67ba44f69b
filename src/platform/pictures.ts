/** A phone itself chooses the file for its screen's density. */
export const atScreenDensity = <Pictures extends object>(pictures: Pictures): Pictures => pictures;
