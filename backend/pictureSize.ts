import { inflateSync } from 'node:zlib';

import { imageSizeFromFile } from 'image-size/fromFile';

import { invalid } from './errors';

// A file of a few kilobytes may unpack into so many pixels that it crashes whatever program shows it.

/** Pixels. The largest photos taken by phones have 200 million. */
const MOST_POINTS = 250_000_000;
/** Lower for a PNG, because the backend unpacks it to print it. */
const MOST_OF_PNG = 30_000_000;
const BYTES_OF_A_POINT = 8;

const tooManyPoints = () => invalid('This picture has too many points to be shown. Please choose a smaller one');

/** Checks an uploaded file. Files other than pictures pass. */
export const requireShowable = async (path: string): Promise<void> => {
  const size = await imageSizeFromFile(path).catch(() => undefined);
  if (size && size.width * size.height > (size.type === 'png' ? MOST_OF_PNG : MOST_POINTS)) throw tooManyPoints();
};

/** A picture as pdfkit opens it. Only a PNG has an `image`. */
export interface OpenedPicture {
  width: number;
  height: number;
  image?: { imgData: Uint8Array };
}

/** Checks a picture before it is printed. It may be older than the check of uploads, or declare a wrong size. */
export const requireUnpackable = ({ width, height, image }: OpenedPicture): void => {
  if (!image) return;
  if (width * height > MOST_OF_PNG) throw tooManyPoints();
  inflateSync(image.imgData, { maxOutputLength: MOST_OF_PNG * BYTES_OF_A_POINT });
};
