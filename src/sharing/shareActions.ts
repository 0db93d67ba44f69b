import { ActionTypes } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask } from '@/services/task';
import { type CatalogueItems, shareApi } from './shareApi';

export const shareActions = {
  addCatalogItems:
    ({
      catalogId,
      data,
      onSuccess,
      onFailure,
    }: { catalogId: string; data: CatalogueItems } & Callbacks<unknown>): AppTask<Promise<void>> =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => shareApi.addCatalogItems(companyId, catalogId, data),
        done: (answer) => {
          dispatch({ type: ActionTypes.share.ADD_ITEMS_SHARED_CATALOGUE_SUCCESS, payload: data });
          onSuccess?.(answer);
        },
        failed: onFailure,
      }),
};
