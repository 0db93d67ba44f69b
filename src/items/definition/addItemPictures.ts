import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from '@/services/errors';
import { pickUploads } from '@/ui/images/pickUploads';
import { storeUploads } from '@/ui/images/storeUploads';
import { genrateRandomString } from '@/utils/genrateRandomString';
import type { ItemImage } from '../types';

interface PictureForm {
  /** An upload has begun. `onEnd` receives the same id. */
  onStart: (uploadId: string) => void;
  /** The upload has ended. `stored` has the pictures that succeeded. */
  onEnd: (uploadId: string, stored: ItemImage[]) => void;
  showMessage: (message: string) => void;
  isOpen: () => boolean;
  /** The previous upload: its pictures come first, even if they take longer. */
  previousUpload: Promise<void>;
}

/** Uploads pictures from the camera or the gallery in the background. The item gets them when its form is saved. */
export const addItemPictures = async (source: string, form: PictureForm): Promise<void> => {
  const { onStart, onEnd, showMessage } = form;
  const uploadId = genrateRandomString();
  const onPreparing = () => onStart(uploadId);
  const files = await pickUploads(source, { multiple: true, onPreparing }).catch((failure: unknown) => {
    showMessage(checkForErrors(failure));
    return [];
  });
  if (files.length > 0) showMessage('Uploading Images...');
  const stored = await storeUploads(files, form.isOpen);
  await form.previousUpload;
  onEnd(uploadId, stored);
  if (files.length > 0)
    showMessage(stored.length < files.length ? ErrorTexts.imageUploadFailure : 'Successfully uploaded');
};
