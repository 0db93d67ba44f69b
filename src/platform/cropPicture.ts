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
 * iOS scales every cropped picture to the requested size, and to 200 points if none is requested. So this requests the
 * photo's own size, but at most `LONGEST_SIDE`. Without this limit, a small part of a large photo would be enlarged to
 * the size of the whole photo.
 */
const sizeForIos = async (uri: string) => {
  await new Promise((resolve) => setTimeout(resolve, PICKER_GONE_MS));
  const { width, height } = await Image.getSize(uri);
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
};

/** Lets the user crop the picture freely. Returns nothing if the user cancels. */
export const cropPicture = async ({ uri, quality }: CropRequest): Promise<CroppedPicture | undefined> => {
  // Android saves every cropped picture as a JPEG, which would turn a logo's transparent background black. So PNGs are
  // returned uncropped. Other formats with transparency are cropped all the same: bills cannot print them, but can
  // print the JPEG.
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
