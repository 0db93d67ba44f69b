import { pickDocument } from '@/platform/pickDocument';
import { AppStrings } from '@/resources/AppStrings';
import type { FileToUpload } from '@/services/fileActions';
import { constructFileObject } from '@/services/pickedFile';
import { imagePickerService } from './imagePickerService';
import { getImageUploadPayload } from './imageUploadHelper';

const { camera, gallery, files } = AppStrings;

const takePicture = async () => [await imagePickerService.captureCropFromCamera({ cropping: true })];

const choosePictures = async (multiple: boolean) => {
  if (!multiple) return [await imagePickerService.pickCropImage({ cropping: true })];
  const pictures = await imagePickerService.pickCropImage({ cropping: true, multiple });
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
export const pickUploads = async (source: string, { multiple = false } = {}): Promise<FileToUpload[]> => {
  if (source === files) return chooseDocument();
  if (source !== camera && source !== gallery) return [];
  try {
    const pictures = await (source === camera ? takePicture() : choosePictures(multiple));
    return pictures.map(getImageUploadPayload);
  } catch (failure) {
    // A closed picker fails without a value.
    if (failure) throw failure;
    return [];
  }
};
