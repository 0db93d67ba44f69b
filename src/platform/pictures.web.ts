import { mapValues } from 'es-toolkit';

interface Picture {
  width?: number;
  height?: number;
  /** Gives its address. */
  toString: () => string;
}

/** Double density at least: most pictures are shown a little smaller than they are, where a plain one would blur. */
const density = (globalThis.devicePixelRatio ?? 1) > 2 ? 3 : 2;

const sharper = (picture: Picture) => ({
  uri: picture.toString().replace(/(?=\.png)/, `@${density}x`),
  width: picture.width,
  height: picture.height,
});

/** The bundler hands a browser the plain file of each picture only; the sharper ones lie beside it. */
export const atScreenDensity = <Pictures extends object>(pictures: Pictures): Pictures =>
  mapValues(pictures as Record<string, Picture>, sharper) as Pictures;
