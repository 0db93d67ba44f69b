import type { Action, AppTask } from '@/services/state';
import { shownRoute } from './shownRoute';

/**
 * Closes an open screen and all screens above it. `opening` is the action that opens this screen: dispatching it again
 * returns to the screen.
 */
export const closeScreenOpenedBy =
  (opening: Action): AppTask =>
  (dispatch, getState) => {
    dispatch(opening);
    dispatch({ type: 'GO_BACK', payload: { id: shownRoute(getState().nav).id } });
  };
