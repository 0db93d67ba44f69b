import { inflateSync } from 'node:zlib';

import { imageSizeFromFile } from 'image-size/fromFile';

import { invalid } from './errors';

// A few kilobytes may unpack into any number of points, and bring down whoever shows them.

/** The largest photos that phones take have 200 million. */
const MOST_POINTS = 250_000_000;
/** Unlike them a PNG is unpacked to be put on paper. */
const MOST_OF_PNG = 30_000_000;
const BYTES_OF_A_POINT = 8;

const tooManyPoints = () => invalid('This picture has too many points to be shown. Please choose a smaller one');

/** For a file that is taken in. What is no picture passes. */
export const requireShowable = async (path: string): Promise<void> => {
  const size = await imageSizeFromFile(path).catch(() => undefined);
  if (size && size.width * size.height > (size.type === 'png' ? MOST_OF_PNG : MOST_POINTS)) throw tooManyPoints();
};

/** A picture as a PDF opens it: `image` is there for a PNG alone. */
export interface OpenedPicture {
  width: number;
  height: number;
  image?: { imgData: Uint8Array };
}

/** For a picture on paper. It may have been stored before others were refused, or tell a wrong size. */
export const requireUnpackable = ({ width, height, image }: OpenedPicture): void => {
  if (!image) return;
  if (width * height > MOST_OF_PNG) throw tooManyPoints();
  inflateSync(image.imgData, { maxOutputLength: MOST_OF_PNG * BYTES_OF_A_POINT });
};
