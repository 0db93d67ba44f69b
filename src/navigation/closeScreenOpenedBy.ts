import type { Action, AppTask } from '@/services/state';
import { shownRoute } from './shownRoute';

/** Closes the screen that this action opens, and all screens above it. */
export const closeScreenOpenedBy =
  (opening: Action): AppTask =>
  (dispatch, getState) => {
    dispatch(opening);
    dispatch({ type: 'GO_BACK', payload: { id: shownRoute(getState().nav).id } });
  };
