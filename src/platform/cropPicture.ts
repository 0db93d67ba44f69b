import { Image } from 'react-native';
import { openCropper } from 'react-native-image-crop-picker';
import { storageRefused } from './askPermission';
import { isAndroid } from './isAndroid';

export interface CropRequest {
  uri: string;
  /** Compresses the picture again, with a quality from 0 to 1. */
  quality: number;
}

export interface CroppedPicture {
  uri: string;
  mimeType: string;
}

const CANCELLED = 'E_PICKER_CANCELLED';
const STORAGE_REFUSED = 'E_NO_LIBRARY_PERMISSION';

/** How long the picture picker takes to close. Until then iOS cannot open the cropper. */
const PICKER_GONE_MS = 700;

/** In pixels. Fills a screen, and keeps a photographed bill readable. */
const LONGEST_SIDE = 2000;

const sizeForAndroid = { compressImageMaxWidth: LONGEST_SIDE, compressImageMaxHeight: LONGEST_SIDE };

/**
 * iOS scales every cutout to the given size, or to 200 points without one. `LONGEST_SIDE` limits it, so that a small
 * cutout does not grow to the full size of a large photo.
 */
const sizeForIos = async (uri: string) => {
  await new Promise((resolve) => setTimeout(resolve, PICKER_GONE_MS));
  const { width, height } = await Image.getSize(uri);
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
};

/** Lets the user crop the picture freely. Returns nothing if the user cancels. */
export const cropPicture = async ({ uri, quality }: CropRequest): Promise<CroppedPicture | undefined> => {
  // Android turns every cutout into a JPEG, in which a logo's transparent background becomes black, so a PNG is not
  // cropped. Other transparent formats are, because bills cannot print them as they are.
  if (isAndroid() && uri.endsWith('.png')) return { uri, mimeType: 'image/png' };
  try {
    const { path, mime } = await openCropper({
      path: uri,
      mediaType: 'photo',
      freeStyleCropEnabled: true,
      compressImageQuality: quality,
      ...(isAndroid() ? sizeForAndroid : await sizeForIos(uri)),
    });
    return { uri: path.startsWith('file://') ? path : `file://${path}`, mimeType: mime };
  } catch (failure) {
    const { code } = failure as { code?: unknown };
    if (code === CANCELLED) return undefined;
    if (code === STORAGE_REFUSED) throw storageRefused();
    throw failure;
  }
};
