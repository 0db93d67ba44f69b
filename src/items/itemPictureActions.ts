import type { StoredFile } from '@/services/fileActions';
import { createResetCheck } from '@/services/resets';
import { companyTask, type Task } from '@/services/task';
import { isUnanswered } from '@/services/unanswered';
import { confirmRetry } from '@/ui/images/storeUploads';
import { itemListActions } from './itemListActions';
import { itemsApi } from './itemsApi';

interface PicturesOfItem {
  itemId: number | string;
  /** Uploads the pictures to the file store. */
  store: () => Promise<StoredFile[]>;
}

export const itemPictureActions = {
  /** Uploads pictures and adds them to the item. The caller has to load the list of items again. */
  addItemImages:
    ({ itemId, store }: PicturesOfItem): Task<StoredFile[]> =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => {
          const isSameCompany = createResetCheck('company');
          const images = await store();
          const addToItem = () => itemsApi.addImagesToItem({ companyId, itemId, images });
          // Retries with the same files. If the user had to pick them again, the item might get each picture twice.
          const retryIfConfirmed = async (failure: unknown): Promise<unknown> => {
            const isWanted =
              isUnanswered(failure) && isSameCompany() && (await confirmRetry(images.length, images.length));
            if (!isWanted) throw failure;
            return addToItem().catch(retryIfConfirmed);
          };
          if (images.length > 0) await addToItem().catch(retryIfConfirmed);
          return images;
        },
        failed: () => dispatch(itemListActions.markItemsOutdated()),
      }),
};
