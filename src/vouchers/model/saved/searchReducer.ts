import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { VoucherSearchResult } from './listTypes';

export interface SearchState {
  searchResults: VoucherSearchResult[];
}

declare module '@/services/state' {
  interface AppState {
    search: SearchState;
  }
  interface ActionPayloads extends PayloadsOf<typeof searchReducer> {}
}

const initialState: SearchState = { searchResults: [] };

const { search } = ActionTypes;

export const searchReducer = tableReducer(initialState, {
  [search.SEARCH_SUCCESS]: (state, { results }: { results: VoucherSearchResult[] }) => {
    state.searchResults = results;
  },
  // Always a new object, so that a search that is still running notices the change and drops its results.
  [search.SEARCH_CLEAR]: () => ({ searchResults: [] }),
});
