import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { VoucherSearchResult } from './listTypes';

/** The hits of the voucher search. */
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
  // A new record each time: a search that is under way finds another one than it began with, and drops its hits.
  [search.SEARCH_CLEAR]: () => ({ searchResults: [] }),
});
