import type { StoredFile } from '@/services/fileActions';
import { companyTask, type Task } from '@/services/task';
import { itemsApi } from './itemsApi';

interface PicturesOfItem {
  itemId: number | string;
  /** Brings them into the file store. */
  store: () => Promise<StoredFile[]>;
}

export const itemPictureActions = {
  /** Stores pictures and gives them to the item. The list of items is for the caller to load anew. */
  addItemImages:
    ({ itemId, store }: PicturesOfItem): Task<StoredFile[]> =>
    () =>
      companyTask({
        ask: async (companyId) => {
          const images = await store();
          if (images.length > 0) await itemsApi.addImagesToItem({ companyId, itemId, images });
          return images;
        },
      }),
};
