import { AppStrings } from '@/resources/AppStrings';
import type { PageOptions } from '@/services/paging';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask, type Task } from '@/services/task';
import { type ItemSearch, searchCredentials, searchItems } from './hostedItemSearch';
import { loadItemPage } from './itemListActions';
import type { InventoryItem } from './types';

export const itemSearchActions = {
  /** Finds items while the user types. The hits come to stand where every list of items has its rows. */
  searchItems:
    ({ page, clear, loadedBy, onSuccess, onFailure, ...search }: PageOptions & ItemSearch): Task =>
    async (dispatch, getState) => {
      const credentials = searchCredentials(getState().companies.alogliaConfig);
      if (!credentials) {
        onFailure?.(AppStrings.itemSearchNotSetUp);
        return { failure: AppStrings.itemSearchNotSetUp };
      }
      const ask = (companyId: string) => searchItems(credentials, companyId, search, page);
      return dispatch(loadItemPage(ask, { clear, loadedBy, onSuccess, onFailure }));
    },

  /** Hands over the item that bears the barcode, or nothing. */
  findItemByBarcode:
    ({ barcode, onSuccess, onFailure }: { barcode: string } & Callbacks<InventoryItem | undefined>): AppTask =>
    (_dispatch, getState) => {
      const credentials = searchCredentials(getState().companies.alogliaConfig);
      if (!credentials) return onFailure?.(AppStrings.itemSearchNotSetUp);
      void companyTask({
        ask: (companyId) => searchItems(credentials, companyId, { searchText: barcode, isBarcode: true }),
        done: ({ data: [item] }) => onSuccess?.(item),
        failed: onFailure,
      });
    },
};
