import type { StoredFile } from '@/services/fileActions';
import { sinceLastReset } from '@/services/resets';
import { companyTask, type Task } from '@/services/task';
import { isUnanswered } from '@/services/unanswered';
import { askAgain } from '@/ui/images/storeUploads';
import { itemListActions } from './itemListActions';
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
    (dispatch) =>
      companyTask({
        ask: async (companyId) => {
          const isSameCompany = sinceLastReset('company');
          const images = await store();
          const give = () => itemsApi.addImagesToItem({ companyId, itemId, images });
          // Picked anew they would be others, and the item may have got these.
          const offerAgain = async (failure: unknown): Promise<unknown> => {
            const isWanted = isUnanswered(failure) && isSameCompany() && (await askAgain(images.length, images.length));
            if (!isWanted) throw failure;
            return give().catch(offerAgain);
          };
          if (images.length > 0) await give().catch(offerAgain);
          return images;
        },
        failed: () => dispatch(itemListActions.outdateItems()),
      }),
};
