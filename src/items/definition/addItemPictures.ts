import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from '@/services/errors';
import { pickUploads } from '@/ui/images/pickUploads';
import { storeUploads } from '@/ui/images/storeUploads';
import { genrateRandomString } from '@/utils/genrateRandomString';
import type { ItemImage } from '../types';

interface PictureForm {
  /** Called when an upload begins. `onEnd` receives the same id. */
  onStart: (uploadId: string) => void;
  /** Called when the upload has ended, with the pictures that were stored. */
  onEnd: (uploadId: string, stored: ItemImage[]) => void;
  showMessage: (message: string) => void;
  isOpen: () => boolean;
  /** New pictures are added after those of the previous upload, even if that one takes longer. */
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
