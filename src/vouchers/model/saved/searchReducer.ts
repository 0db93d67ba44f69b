import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { VoucherSearchResult } from './listTypes';

/** The results of the voucher search. */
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
  // A new object each time, so that a running search notices that it was cleared and drops its results.
  [search.SEARCH_CLEAR]: () => ({ searchResults: [] }),
});
