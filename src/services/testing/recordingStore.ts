import { combineReducers, configureStore, type Reducer } from '@reduxjs/toolkit';
import type { Action, AppDispatch, AppState } from '../state';

type AppReducer = (state: Partial<AppState> | undefined, action: Action) => AppState;

/** A store with the given slices, and the list of the actions that reached them. `around` can wrap their reducer. */
export const recordingStore = (
  slices: Record<string, Reducer>,
  around = (reduce: AppReducer): AppReducer => reduce,
) => {
  const actions: Action[] = [];
  const store = configureStore({
    reducer: around(
      combineReducers({
        ...slices,
        recorder: (state: null = null, action: Action) => {
          actions.push(action);
          return state;
        },
      }) as unknown as AppReducer,
    ) as unknown as Reducer,
    middleware: (standard) => standard({ serializableCheck: false, immutableCheck: false }),
  });
  actions.length = 0;
  return { dispatch: store.dispatch as AppDispatch, getState: store.getState as unknown as () => AppState, actions };
};
