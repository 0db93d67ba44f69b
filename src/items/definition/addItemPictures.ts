import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors } from '@/services/errors';
import type { FileToUpload } from '@/services/fileActions';
import { pickUploads } from '@/ui/images/pickUploads';
import { genrateRandomString } from '@/utils/genrateRandomString';
import { uploadItemImage } from '../itemsActions';
import type { ItemImage } from '../types';

interface PictureForm {
  /** A picture is on its way, known by its local address. Until there is one, a name stands for all that were chosen. */
  onStart: (uri: string) => void;
  /** It has arrived; without a stored picture it has not. */
  onEnd: (uri: string, stored?: ItemImage) => void;
  tell: (message: string) => void;
}

const upload = async (data: FileToUpload, { onStart, onEnd }: PictureForm): Promise<boolean> => {
  onStart(data.uri);
  const stored = await uploadItemImage({ data });
  onEnd(data.uri, stored);
  return stored !== undefined;
};

/** Stores pictures from the camera or the gallery for an item that has yet to be saved, while the user goes on. */
export const addItemPictures = async (source: string, form: PictureForm): Promise<void> => {
  const preparation = genrateRandomString();
  const onPreparing = () => form.onStart(preparation);
  const files = await pickUploads(source, { multiple: true, onPreparing }).catch((failure: unknown) => {
    form.tell(checkForErrors(failure));
    return [];
  });
  form.onEnd(preparation);
  if (files.length === 0) return;
  form.tell('Uploading Images...');
  const stored = await Promise.all(files.map((file) => upload(file, form)));
  form.tell(stored.includes(false) ? ErrorTexts.imageUploadFailure : 'Successfully uploaded');
};
