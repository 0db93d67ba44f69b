import {
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { Failure } from '@/utils/Failure';
import { askPermission, storageRefused } from './askPermission';
import { cropPicture } from './cropPicture';
import { isAndroid } from './isAndroid';

export interface PictureRequest {
  from: 'library' | 'camera';
  /** Lets the user cut out a part, where the platform can do that. Pictures picked together stay whole. */
  crop?: boolean;
  /** From the library only. */
  multiple?: boolean;
  /** Recompresses the picture, from 0 to 1. */
  quality?: number;
  /** The user has chosen, or is about to: the pictures may take a while from here on. */
  onPreparing?: () => void;
}

export interface PickedPicture {
  uri: string;
  mimeType: string;
  fileName: string;
  width: number;
  height: number;
}

/** Android tells what a picture was before it was recompressed: whatever is no PNG has become a JPEG. */
const typeOf = (mimeType = 'image/jpeg', { quality = 1 }: ImagePickerOptions) =>
  isAndroid() && quality < 1 && mimeType !== 'image/png' ? 'image/jpeg' : mimeType;

const askForCamera = async () => {
  if (!(await askPermission('camera'))) throw new Failure('Please allow the app to use the camera');
  if (!(await askPermission('storage'))) throw storageRefused();
};

/** The pictures in the order in which they were picked; none when the user backs out. */
export const pickPictures = async ({
  from,
  crop = false,
  multiple = false,
  quality = 1,
  onPreparing,
}: PictureRequest): Promise<PickedPicture[]> => {
  const isCropped = crop && !multiple;
  // Compressed once: the crop step does it too.
  const options: ImagePickerOptions = {
    mediaTypes: 'images',
    quality: isCropped ? 1 : quality,
    // An iPhone's own format shows on hardly any other device.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  };
  if (from === 'camera') await askForCamera();
  // The picker lies over everything, and does not tell when it goes.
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
