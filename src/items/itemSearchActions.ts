import { AppStrings } from '@/resources/AppStrings';
import type { PageOptions } from '@/services/paging';
import type { AppTask } from '@/services/state';
import { type ItemSearch, searchCredentials, searchItems } from './hostedItemSearch';
import { loadItemPage } from './itemListActions';

export const itemSearchActions = {
  /** Finds items while the user types. The hits come to stand where every list of items has its rows. */
  searchItems:
    ({ page, clear, loadedBy, onSuccess, onFailure, ...search }: PageOptions & ItemSearch): AppTask<Promise<void>> =>
    async (dispatch, getState) => {
      const credentials = searchCredentials(getState().companies.alogliaConfig);
      if (!credentials) return onFailure?.(AppStrings.itemSearchNotSetUp);
      const ask = (companyId: string) => searchItems(credentials, companyId, search, page);
      return dispatch(loadItemPage(ask, { clear, loadedBy, onSuccess, onFailure }));
    },
};
