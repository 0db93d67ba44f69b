import { isAxiosError } from 'axios';
import { companiesActions } from '@/company/companiesActions';
import { AppStrings } from '@/resources/AppStrings';
import type { PageOptions } from '@/services/paging';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask, type Task } from '@/services/task';
import { UserFacingError } from '@/utils/UserFacingError';
import { type ItemSearch, searchCredentials, searchItems } from './hostedItemSearch';
import { loadItemPage } from './itemListActions';
import type { InventoryItem, ItemPage } from './types';

/** The search key expires with the company's login. If the search rejects it, a new key is requested. */
const search =
  (companyId: string, searched: ItemSearch, page?: number): AppTask<Promise<ItemPage>> =>
  async (dispatch, getState) => {
    const ask = () => {
      const credentials = searchCredentials(getState().companies.alogliaConfig);
      if (!credentials) throw new UserFacingError(AppStrings.itemSearchNotSetUp);
      return searchItems(credentials, companyId, searched, page);
    };
    try {
      return await ask();
    } catch (failure) {
      if (!isAxiosError(failure) || failure.response?.status !== 403) throw failure;
      await dispatch(companiesActions.getAlgoliaToken());
      return ask();
    }
  };

export const itemSearchActions = {
  /** Searches items while the user types. The results replace the rows of the item lists. */
  searchItems:
    ({ page, clear, loadedBy, onSuccess, onFailure, ...searched }: PageOptions & ItemSearch): Task =>
    (dispatch) =>
      dispatch(
        loadItemPage((companyId) => dispatch(search(companyId, searched, page)), {
          clear,
          loadedBy,
          onSuccess,
          onFailure,
        }),
      ),

  /** Passes the item with this barcode to `onSuccess`, or undefined if there is none. */
  findItemByBarcode:
    ({ barcode, onSuccess, onFailure }: { barcode: string } & Callbacks<InventoryItem | undefined>): Task<ItemPage> =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => dispatch(search(companyId, { searchText: barcode, isBarcode: true })),
        done: ({ data: [item] }) => onSuccess?.(item),
        failed: onFailure,
      }),
};
