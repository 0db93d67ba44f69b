import type { PageSource } from '@/services/paging';
import type { ItemListOptions } from './itemListQuery';
import { itemsActions } from './itemsActions';
import type { InventoryItem } from './types';

/** The company's items, or those of one group, as far as they pass a filter. */
export const itemPages: PageSource<InventoryItem, ItemListOptions> = {
  load: itemsActions.getItemsListWithFilter,
  pagesOf: ({ items: { itemsBasicDetailListData } }) => ({
    ...itemsBasicDetailListData,
    rows: itemsBasicDetailListData.itemsBasicDetailList,
  }),
};
