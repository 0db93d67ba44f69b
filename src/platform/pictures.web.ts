import { mapValues } from 'es-toolkit';

interface Picture {
  width?: number;
  height?: number;
  /** Returns the picture's URL. */
  toString: () => string;
}

/** At least 2, even on ordinary screens: most pictures are scaled down a little, which would blur the plain file. */
const density = (globalThis.devicePixelRatio ?? 1) > 2 ? 3 : 2;

const sharper = (picture: Picture) => ({
  uri: picture.toString().replace(/(?=\.png)/, `@${density}x`),
  width: picture.width,
  height: picture.height,
});

/**
 * In a browser, an imported picture has only the URL of its standard file. The sharper files (`@2x`, `@3x`) are in the
 * same folder.
 */
export const atScreenDensity = <Pictures extends object>(pictures: Pictures): Pictures =>
  mapValues(pictures as Record<string, Picture>, sharper) as Pictures;
