import { configureStore, type Reducer } from '@reduxjs/toolkit';
import type { Action, AppDispatch, AppState } from '../state';

/** A store of the given slices, and the list of the actions that reached it. */
export const recordingStore = (slices: Record<string, Reducer>) => {
  const actions: Action[] = [];
  const store = configureStore({
    reducer: {
      ...slices,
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
