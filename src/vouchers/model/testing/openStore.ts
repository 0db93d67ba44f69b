import { configureStore, type Reducer } from '@reduxjs/toolkit';
import { companiesReducer } from '@/company/companiesReducer';
import { partiesReducer } from '@/parties/partiesReducer';
import type { Action, AppDispatch, AppState } from '@/services/state';
import { searchReducer } from '../searchReducer';
import { voucherReducer } from '../voucherReducer';

/** A store of the slices that the voucher actions read and of those given, and the list of the actions that reached it. */
export const openStore = (more: Record<string, Reducer> = {}) => {
  const actions: Action[] = [];
  const store = configureStore({
    reducer: {
      companies: companiesReducer,
      parties: partiesReducer,
      search: searchReducer,
      voucher: voucherReducer,
      ...more,
      recorder: (state: null = null, action: Action) => {
        actions.push(action);
        return state;
      },
    },
    middleware: (standard) => standard({ serializableCheck: false, immutableCheck: false }),
  });
  actions.length = 0;
  return { dispatch: store.dispatch as AppDispatch, getState: store.getState as unknown as () => AppState, actions };
};
