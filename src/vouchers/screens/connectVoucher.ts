import { connect } from 'react-redux';
import type { Navigation } from '@/navigation/types';
import type { AppDispatch, AppState } from '@/services/state';
import { draftsOf } from '../model/drafts/openDrafts';

/** Like `connectScreen`, but the screen keeps showing its own draft while another voucher is open above it. */
export const connectVoucher = <Picked extends object>(pick: (state: AppState) => Picked) =>
  connect(
    (state: AppState, { navigation }: { navigation: Pick<Navigation, 'state'> }) =>
      pick({ ...state, ...draftsOf(state, navigation.state.id) }),
    (dispatch) => ({ dispatch: dispatch as AppDispatch }),
  );
