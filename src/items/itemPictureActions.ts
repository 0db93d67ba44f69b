import { type FileToUpload, storeFile, type StoredFile } from '@/services/fileActions';
import { companyTask, type Task } from '@/services/task';
import { itemsApi } from './itemsApi';
import type { ItemImage } from './types';

type ItemId = number | string;

/** Both callbacks hear which item it was, as several uploads run side by side. */
interface PictureOfItem {
  itemId: ItemId;
  onSuccess?: (itemId: ItemId) => void;
  onFailure?: (itemId: ItemId) => void;
}

const addImageToItem =
  ({ imageData, itemId, onSuccess, onFailure }: PictureOfItem & { imageData: ItemImage }): Task =>
  () =>
    companyTask({
      ask: (companyId) => itemsApi.addImageToItem({ companyId, itemId, imageData }),
      done: () => onSuccess?.(itemId),
      failed: () => onFailure?.(itemId),
    });

export const itemPictureActions = {
  addImageToItem,

  /** Stores a picture and gives it to the item. The list of items is for the caller to load anew, once for all pictures. */
  uploadItemImage:
    ({ data, ...picture }: PictureOfItem & { data: FileToUpload }): Task =>
    async (dispatch) => {
      const failed = () => picture.onFailure?.(picture.itemId);
      const { reply: imageData, failure } = await companyTask({ ask: () => storeFile(data), failed });
      return imageData ? dispatch(addImageToItem({ ...picture, imageData })) : { failure };
    },
};

/** Only stores a picture, for an item that has yet to be saved; the member of the same name gives it to an item. */
export const uploadItemImage = async ({
  data,
  onSuccess,
  onFailure,
  onProgress,
}: {
  data: FileToUpload;
  onSuccess?: (picture: StoredFile & { uri: string }) => void;
  onFailure?: () => void;
  onProgress?: (fraction: number) => void;
}): Promise<StoredFile | undefined> => {
  const stored = await storeFile(data, onProgress).catch(() => undefined);
  if (stored) onSuccess?.({ ...stored, uri: data.uri });
  else onFailure?.();
  return stored;
};
