import { connect } from 'react-redux';
import type { AppDispatch, AppState } from '@/services/state';

/**
 * Gives a screen what `pick` selects from the state, and `dispatch` for actions and tasks. The screen keeps its
 * `navigationOptions`.
 */
export const connectScreen = <Picked extends object = object>(pick?: (state: AppState) => Picked) =>
  connect(
    (state: AppState) => (pick ? pick(state) : ({} as Picked)),
    (dispatch) => ({
      dispatch: dispatch as AppDispatch,
    }),
  );
