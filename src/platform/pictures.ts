/** A phone picks the file for its screen's density itself. */
export const atScreenDensity = <Pictures extends object>(pictures: Pictures): Pictures => pictures;
