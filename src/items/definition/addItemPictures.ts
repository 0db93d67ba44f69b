import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from '@/services/errors';
import { pickUploads } from '@/ui/images/pickUploads';
import { storeUploads } from '@/ui/images/storeUploads';
import { genrateRandomString } from '@/utils/genrateRandomString';
import type { ItemImage } from '../types';

interface PictureForm {
  /** An upload has begun. `onEnd` receives the same id. */
  onStart: (pick: string) => void;
  /** The upload has ended. `stored` has the pictures that succeeded. */
  onEnd: (pick: string, stored: ItemImage[]) => void;
  tell: (message: string) => void;
  isOpen: () => boolean;
  /** The previous upload: its pictures come first, even if they take longer. */
  former: Promise<void>;
}

/** Uploads pictures from the camera or the gallery in the background. The item gets them when its form is saved. */
export const addItemPictures = async (source: string, form: PictureForm): Promise<void> => {
  const { onStart, onEnd, tell } = form;
  const pick = genrateRandomString();
  const onPreparing = () => onStart(pick);
  const files = await pickUploads(source, { multiple: true, onPreparing }).catch((failure: unknown) => {
    tell(checkForErrors(failure));
    return [];
  });
  if (files.length > 0) tell('Uploading Images...');
  const stored = await storeUploads(files, form.isOpen);
  await form.former;
  onEnd(pick, stored);
  if (files.length > 0) tell(stored.length < files.length ? ErrorTexts.imageUploadFailure : 'Successfully uploaded');
};
