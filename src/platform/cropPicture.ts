import { Image } from 'react-native';
import { openCropper } from 'react-native-image-crop-picker';
import { storageRefused } from './askPermission';
import { isAndroid } from './isAndroid';

export interface CropRequest {
  uri: string;
  /** Recompresses the picture, from 0 to 1. */
  quality: number;
}

export interface CroppedPicture {
  uri: string;
  mimeType: string;
}

const CANCELLED = 'E_PICKER_CANCELLED';
const STORAGE_REFUSED = 'E_NO_LIBRARY_PERMISSION';

/** iOS opens nothing while the picker from which the picture came is still sliding away. */
const PICKER_GONE_MS = 700;

/** Fills a screen, and a bill can still be read. */
const LONGEST_SIDE = 2000;

const sizeForAndroid = { compressImageMaxWidth: LONGEST_SIDE, compressImageMaxHeight: LONGEST_SIDE };

/** iOS brings each cut to the given size, else to 200 points: a small one must not grow as large as the whole photo. */
const sizeForIos = async (uri: string) => {
  await new Promise((resolve) => setTimeout(resolve, PICKER_GONE_MS));
  const { width, height } = await Image.getSize(uri);
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
};

/** Lets the user cut out a part of any shape; none when the user backs out. */
export const cropPicture = async ({ uri, quality }: CropRequest): Promise<CroppedPicture | undefined> => {
  // Android makes a JPEG of each cut, in which the see-through ground of a logo turns black. Other kinds that can be seen
  // through could not be printed on a bill as they are.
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
