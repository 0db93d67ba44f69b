import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from '@/services/errors';
import { pickUploads } from '@/ui/images/pickUploads';
import { storeUploads } from '@/ui/images/storeUploads';
import { genrateRandomString } from '@/utils/genrateRandomString';
import type { ItemImage } from '../types';

interface PictureForm {
  /** Pictures are on their way, known by the name of their pick. */
  onStart: (pick: string) => void;
  /** The pick has ended, with those that have arrived. */
  onEnd: (pick: string, stored: ItemImage[]) => void;
  tell: (message: string) => void;
  isOpen: () => boolean;
  /** The pick before this one: its pictures come first, even if they take longer. */
  former: Promise<void>;
}

/** Stores pictures from the camera or the gallery for an item that has yet to be saved, while the user goes on. */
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
