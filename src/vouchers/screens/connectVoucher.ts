import { connect } from 'react-redux';
import type { Navigation } from '@/navigation/types';
import type { AppDispatch, AppState } from '@/services/state';
import { draftsOf } from '../model/drafts/openDrafts';

/**
 * `connectScreen` for the screens of a voucher. They keep showing its draft while another voucher is open above them.
 */
export const connectVoucher = <Picked extends object>(pick: (state: AppState) => Picked) =>
  connect(
    (state: AppState, { navigation }: { navigation: Pick<Navigation, 'state'> }) =>
      pick({ ...state, ...draftsOf(state, navigation.state.id) }),
    (dispatch) => ({ dispatch: dispatch as AppDispatch }),
  );
