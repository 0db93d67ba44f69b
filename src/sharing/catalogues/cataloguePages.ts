import { createSelector } from '@reduxjs/toolkit';
import type { InventoryItem } from '@/items/types';
import type { PageSource } from '@/services/paging';
import type { AppState } from '@/services/state';
import type { SharedCatalogue } from '@/services/shares';
import { shareActions } from '../shareActions';

/** Catalogues without a name get a number. The newest one has the highest. */
export const namedCatalogues = createSelector(
  [({ items }: AppState) => items.catalogueSharingHistory],
  ({ catalogueList, totalDataCount }): SharedCatalogue[] =>
    catalogueList.map((catalogue, position) =>
      catalogue.name ? catalogue : { ...catalogue, name: `Catalog #${totalDataCount - position}` },
    ),
);

/** The company's catalogues, or only those whose name contains the search text. */
export const cataloguePages: PageSource<SharedCatalogue, { searchString: string }> = {
  load: ({ searchString, ...options }) =>
    searchString
      ? shareActions.searchCatalogueSharingHistory({ searchString, ...options })
      : shareActions.getCatalogueSharingHistory(options),
  pagesOf: (state) => ({ ...state.items.catalogueSharingHistory, rows: namedCatalogues(state) }),
};

/** The items of one catalogue. */
export const catalogueItemPages: PageSource<InventoryItem, { sharedUrlKey: string }> = {
  load: shareActions.getCatalogueItemList,
  pagesOf: ({ share: { sharedCatalogue } }) => ({ ...sharedCatalogue, rows: sharedCatalogue.itemList }),
};
