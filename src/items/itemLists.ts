import type { PageSource } from '@/services/paging';
import type { ItemSearch } from './hostedItemSearch';
import type { ItemListOptions } from './itemListQuery';
import { itemsActions } from './itemsActions';
import type { InventoryItem } from './types';

/** The company's items, or those of one group, that match a filter. */
export const itemPages: PageSource<InventoryItem, ItemListOptions> = {
  load: itemsActions.getItemsListWithFilter,
  pagesOf: ({ items: { itemsBasicDetailListData } }) => ({
    ...itemsBasicDetailListData,
    rows: itemsBasicDetailListData.itemsBasicDetailList,
  }),
};

/** Like `itemPages`, but asks the hosted search if there is a search text. */
export const foundItemPages: PageSource<InventoryItem, ItemListOptions | ItemSearch> = {
  ...itemPages,
  load: (options) =>
    'searchText' in options ? itemsActions.searchItems(options) : itemsActions.getItemsListWithFilter(options),
};
