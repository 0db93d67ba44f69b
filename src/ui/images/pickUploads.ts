import { pickDocument } from '@/platform/pickDocument';
import { AppStrings } from '@/resources/AppStrings';
import type { FileToUpload } from '@/services/fileActions';
import { constructFileObject } from '@/services/pickedFile';
import { imagePickerService } from './imagePickerService';
import { getImageUploadPayload } from './imageUploadHelper';

const { camera, gallery, files } = AppStrings;

interface PickOptions {
  multiple?: boolean;
  /** Files are on their way from here on, until the answer: a form must not be saved without them. */
  onPreparing?: () => void;
}

const takePicture = async ({ onPreparing }: PickOptions) => [
  await imagePickerService.captureCropFromCamera({ cropping: true, onPreparing }),
];

const choosePictures = async ({ multiple, onPreparing }: PickOptions) => {
  if (!multiple) return [await imagePickerService.pickCropImage({ cropping: true, onPreparing })];
  const pictures = await imagePickerService.pickCropImage({ cropping: true, multiple, onPreparing });
  // Several are not cropped one after the other; one is.
  return pictures.length === 1 ? [await imagePickerService.openImageEditor({ path: pictures[0].uri })] : pictures;
};

const chooseDocument = async () => {
  const document = await pickDocument();
  return document ? [constructFileObject(document)] : [];
};

/**
 * Picks what is to be uploaded from the source that was chosen in the action sheet with `IMAGE_SELECTION_OPTIONS` or
 * `DOCUMENT_SELECTION_OPTIONS`. Backing out picks nothing; every failure is one to tell.
 */
export const pickUploads = async (source: string, options: PickOptions = {}): Promise<FileToUpload[]> => {
  if (source === files) return chooseDocument();
  if (source !== camera && source !== gallery) return [];
  try {
    const pictures = await (source === camera ? takePicture(options) : choosePictures(options));
    return pictures.map(getImageUploadPayload);
  } catch (failure) {
    // A closed picker fails without a value.
    if (failure) throw failure;
    return [];
  }
};
