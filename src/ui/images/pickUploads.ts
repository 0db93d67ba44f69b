import { pickDocument } from '@/platform/pickDocument';
import { AppStrings } from '@/resources/AppStrings';
import type { FileToUpload } from '@/services/fileActions';
import { constructFileObject } from '@/services/pickedFile';
import { imagePickerService } from './imagePickerService';
import { getImageUploadPayload } from './imageUploadHelper';

const { camera, gallery, files } = AppStrings;

interface PickOptions {
  multiple?: boolean;
  /**
   * Called when the user has picked pictures, or is about to. A form must not be saved from then on until `pickUploads`
   * has settled.
   */
  onPreparing?: () => void;
}

const takePicture = async ({ onPreparing }: PickOptions) => [
  await imagePickerService.captureCropFromCamera({ cropping: true, onPreparing }),
];

const choosePictures = async ({ multiple, onPreparing }: PickOptions) => {
  if (!multiple) return [await imagePickerService.pickCropImage({ cropping: true, onPreparing })];
  const pictures = await imagePickerService.pickCropImage({ cropping: true, multiple, onPreparing });
  // Only a single picture is cropped. Several are uploaded whole.
  return pictures.length === 1 ? [await imagePickerService.openImageEditor({ path: pictures[0].uri })] : pictures;
};

const chooseDocument = async () => {
  const document = await pickDocument();
  return document ? [constructFileObject(document)] : [];
};

/**
 * Lets the user pick files to upload. `source` is what they chose in an action sheet with `IMAGE_SELECTION_OPTIONS` or
 * `DOCUMENT_SELECTION_OPTIONS`. The result is empty if they cancel, so every rejection is a failure to report.
 */
export const pickUploads = async (source: string, options: PickOptions = {}): Promise<FileToUpload[]> => {
  if (source === files) return chooseDocument();
  if (source !== camera && source !== gallery) return [];
  try {
    const pictures = await (source === camera ? takePicture(options) : choosePictures(options));
    return pictures.map(getImageUploadPayload);
  } catch (failure) {
    // A cancelled picker rejects without a value.
    if (failure) throw failure;
    return [];
  }
};
