import { cropPicture } from '@/platform/cropPicture';
import { type PickedPicture, pickPictures, type PictureRequest } from '@/platform/pickPictures';

/** A picture as it was taken or chosen, not cropped. */
export interface PickedImage {
  path: string;
  uri: string;
  /** The media type, such as "image/jpeg". */
  type: string;
  fileName: string;
  /** Higher than wide. */
  isVertical: boolean;
}

/** A picture that went through the crop step. */
export interface CroppedImage {
  path: string;
  uri: string;
  /** The media type, such as "image/jpeg". */
  mime: string;
}

interface CropOptions extends Pick<PictureRequest, 'onPreparing'> {
  cropping?: boolean;
  /** From 0 to 1. */
  compressImageQuality?: number;
}

const QUALITY = 0.6;

/** Rejects without a value if the user has cancelled, so that callers can tell this from a failure. */
const orCancelled = async <Picked>(pictures: Picked[]): Promise<Picked[]> =>
  pictures.length ? pictures : Promise.reject();

const toPickedImage = ({ uri, mimeType, fileName, width, height }: PickedPicture): PickedImage => ({
  path: uri,
  uri,
  type: mimeType,
  fileName,
  isVertical: height > width,
});

const toCroppedImage = ({ uri, mimeType }: Pick<PickedPicture, 'uri' | 'mimeType'>): CroppedImage => ({
  path: uri,
  uri,
  mime: mimeType,
});

const pickPlain = async (from: 'library' | 'camera'): Promise<PickedImage> => {
  const [picture] = await orCancelled(await pickPictures({ from }));
  return toPickedImage(picture);
};

export const imagePickerService = {
  pickImage: () => pickPlain('library'),
  captureFromCamera: () => pickPlain('camera'),

  /** With `multiple` it returns an array, even if only one picture was chosen. */
  pickCropImage: async <Multiple extends boolean = false>(
    options?: Pick<CropOptions, 'cropping' | 'onPreparing'> & { multiple?: Multiple },
  ): Promise<Multiple extends true ? CroppedImage[] : CroppedImage> => {
    const { multiple = false, onPreparing } = options ?? {};
    const request = { from: 'library', crop: true, multiple, quality: QUALITY, onPreparing } as const;
    const pictures = await orCancelled(await pickPictures(request));
    const images = pictures.map(toCroppedImage);
    return (multiple ? images : images[0]) as Multiple extends true ? CroppedImage[] : CroppedImage;
  },

  captureCropFromCamera: async ({
    cropping = false,
    compressImageQuality = QUALITY,
    onPreparing,
  }: CropOptions = {}): Promise<CroppedImage> => {
    const request = { from: 'camera', crop: cropping, quality: compressImageQuality, onPreparing } as const;
    const [picture] = await orCancelled(await pickPictures(request));
    return toCroppedImage(picture);
  },

  /** Crops a picture that was picked before. */
  openImageEditor: async ({ path }: { path: string }): Promise<CroppedImage> => {
    const picture = await cropPicture({ uri: path, quality: QUALITY });
    return picture ? toCroppedImage(picture) : Promise.reject();
  },
};
