import {
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { UserFacingError } from '@/utils/UserFacingError';
import { askPermission, storageRefused } from './askPermission';
import { cropPicture } from './cropPicture';
import { isAndroid } from './isAndroid';

export interface PictureRequest {
  from: 'library' | 'camera';
  /** Lets the user crop the picture, where the platform can do that. Ignored together with `multiple`. */
  crop?: boolean;
  /** Only for pictures from the library. */
  multiple?: boolean;
  /** Compresses the pictures again, with a quality from 0 to 1. */
  quality?: number;
  /**
   * Called when the user has picked pictures, or is about to. Preparing them may take a while, so the screen can show
   * progress.
   */
  onPreparing?: () => void;
}

export interface PickedPicture {
  uri: string;
  mimeType: string;
  fileName: string;
  width: number;
  height: number;
}

/** Android reports the type that a picture had before compression, which turns all but PNGs into JPEGs. */
const typeOf = (mimeType = 'image/jpeg', { quality = 1 }: ImagePickerOptions) =>
  isAndroid() && quality < 1 && mimeType !== 'image/png' ? 'image/jpeg' : mimeType;

const askForCamera = async () => {
  if (!(await askPermission('camera'))) throw new UserFacingError('Please allow the app to use the camera');
  if (!(await askPermission('storage'))) throw storageRefused();
};

/** Returns the pictures in the order in which the user picked them, or none if the user cancels. */
export const pickPictures = async ({
  from,
  crop = false,
  multiple = false,
  quality = 1,
  onPreparing,
}: PictureRequest): Promise<PickedPicture[]> => {
  const isCropped = crop && !multiple;
  // Pictures to be cropped are compressed by the cropper, and need not be compressed twice.
  const options: ImagePickerOptions = {
    mediaTypes: 'images',
    quality: isCropped ? 1 : quality,
    // Few other devices can show the iPhone's own picture format.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  };
  if (from === 'camera') await askForCamera();
  // Called this early because the picker covers the screen, and does not report when it closes.
  onPreparing?.();
  const { assets } =
    from === 'camera'
      ? await launchCameraAsync(options)
      : await launchImageLibraryAsync({ ...options, allowsMultipleSelection: multiple, orderedSelection: multiple });
  const pictures = (assets ?? []).map(({ uri, mimeType, fileName, width, height }) => ({
    uri,
    mimeType: typeOf(mimeType, options),
    fileName: fileName ?? '',
    width,
    height,
  }));
  if (!isCropped || !pictures[0]) return pictures;
  const cropped = await cropPicture({ uri: pictures[0].uri, quality });
  return cropped ? [{ ...pictures[0], ...cropped }] : [];
};
