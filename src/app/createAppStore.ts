import { configureStore, type Middleware } from '@reduxjs/toolkit';
import { countReset } from '@/services/resets';
import type { Action } from '@/services/state';
import { ActionTypes } from '@/services/ActionTypes';
import { navigationMiddleware } from '@/navigation/navigationMiddleware';
import { loadWithCompany } from './loadWithCompany';
import { renewAccess } from './renewAccess';
import { rootReducer } from './rootReducer';

const { LOGOUT, CLEAR_COMPANY_RELATED } = ActionTypes.global;

/** Records a sign-out or a change of company before the reducers run. Replies to earlier requests are then ignored. */
const countingResets: typeof rootReducer = (state, action: Action) => {
  if (action.type === LOGOUT) countReset('user');
  if (action.type === CLEAR_COMPANY_RELATED) countReset('company');
  return rootReducer(state, action);
};

/** The checks for serialisable state and the dev tools are off, because the navigation state contains callbacks. */
export const createAppStore = () => {
  const store = configureStore({
    reducer: countingResets,
    middleware: (standard) =>
      standard({ serializableCheck: false, immutableCheck: false }).prepend(
        navigationMiddleware,
        loadWithCompany as Middleware,
      ),
    enhancers: (standard) => standard({ autoBatch: false }),
    devTools: false,
  });
  renewAccess(store);
  return store;
};
