import type { Action, AppTask } from '@/services/state';
import { shownRoute } from './shownRoute';

/** Closes the screen that this action would open, with all that lies over it. */
export const closeOpened =
  (opening: Action): AppTask =>
  (dispatch, getState) => {
    dispatch(opening);
    dispatch({ type: 'GO_BACK', payload: { id: shownRoute(getState().nav).id } });
  };
