import { connect } from 'react-redux';
import type { AppDispatch, AppState } from '@/services/state';

/** Gives a screen what it picks from the state, and `dispatch` for actions and tasks. Its header options stay its own. */
export const connectScreen = <Picked extends object = object>(pick?: (state: AppState) => Picked) =>
  connect(
    (state: AppState) => (pick ? pick(state) : ({} as Picked)),
    (dispatch) => ({
      dispatch: dispatch as AppDispatch,
    }),
  );
