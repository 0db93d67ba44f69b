import { inflateSync } from 'node:zlib';

import { imageSizeFromFile } from 'image-size/fromFile';

import { invalid } from './errors';

// A file of a few kilobytes may unpack into so many pixels that it crashes whatever program shows it.

/** Pixels. The largest photos taken by phones have 200 million. */
const MAX_PIXELS = 250_000_000;
/** Lower for a PNG, because the backend unpacks it to print it. */
const MAX_PNG_PIXELS = 30_000_000;
const BYTES_PER_PIXEL = 8;

const tooManyPixels = () => invalid('This picture has too many points to be shown. Please choose a smaller one');

/** Checks an uploaded file. Files other than pictures pass. */
export const requireShowable = async (path: string): Promise<void> => {
  const size = await imageSizeFromFile(path).catch(() => undefined);
  if (size && size.width * size.height > (size.type === 'png' ? MAX_PNG_PIXELS : MAX_PIXELS)) throw tooManyPixels();
};

/** A picture as pdfkit opens it. Only a PNG has an `image`. */
export interface OpenedPicture {
  width: number;
  height: number;
  image?: { imgData: Uint8Array };
}

/**
 * Checks a picture again before it is printed. It may have been uploaded before uploads were checked, or contain more
 * pixels than it declares.
 */
export const requirePrintable = ({ width, height, image }: OpenedPicture): void => {
  if (!image) return;
  if (width * height > MAX_PNG_PIXELS) throw tooManyPixels();
  inflateSync(image.imgData, { maxOutputLength: MAX_PNG_PIXELS * BYTES_PER_PIXEL });
};
