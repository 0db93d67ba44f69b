import { Image } from 'react-native';
import { openCropper } from 'react-native-image-crop-picker';
import { isAndroid } from './isAndroid';

export interface CropRequest {
  uri: string;
  /** Recompresses the picture, from 0 to 1. */
  quality?: number;
}

export interface CroppedPicture {
  uri: string;
  mimeType: string;
}

const CANCELLED = 'E_PICKER_CANCELLED';

/** iOS opens nothing while the picker from which the picture came is still sliding away. */
const PICKER_GONE_MS = 700;

/** iOS shrinks the cut to 200 points unless it is told another size. */
const sizeForIos = async (uri: string) => {
  await new Promise((resolve) => setTimeout(resolve, PICKER_GONE_MS));
  return Image.getSize(uri);
};

/** Lets the user cut out a part of any shape; none when the user backs out. */
export const cropPicture = async ({ uri, quality = 1 }: CropRequest): Promise<CroppedPicture | undefined> => {
  try {
    const { path, mime } = await openCropper({
      path: uri,
      mediaType: 'photo',
      freeStyleCropEnabled: true,
      compressImageQuality: quality,
      ...(!isAndroid() && (await sizeForIos(uri))),
    });
    return { uri: path.startsWith('file://') ? path : `file://${path}`, mimeType: mime };
  } catch (failure) {
    if ((failure as { code?: unknown }).code === CANCELLED) return undefined;
    throw failure;
  }
};
