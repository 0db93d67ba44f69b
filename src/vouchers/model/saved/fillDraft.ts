import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import type { OpenDraft } from '../drafts/openDrafts';
import type { MappedVoucher } from '../mappers/mapVoucherResponse';
import type { RecordedVoucher } from '../types';
import { isSettlement } from '../voucherConfigurator';

export interface LoadedVoucher {
  voucherData: MappedVoucher;
  /** What a receipt or payment settles. */
  recorded?: RecordedVoucher[];
}

/** Puts a saved voucher into the draft that was opened for it. */
export const fillDraft =
  (voucherType: string, { voucherData, recorded = [] }: LoadedVoucher, own: OpenDraft): AppTask =>
  (dispatch) => {
    // Also without any: the settlements of the receipt that was open before would stay.
    if (isSettlement(voucherType)) {
      dispatch(own.change({ type: ActionTypes.receipt.ADD_ALL_RECORDED_VOUCHER, payload: { recorded } }));
    }
    const type = typeForVoucher(ActionTypes.voucher.POPULATE_STORE_WITH_VOUCHER, voucherType);
    dispatch(own.change({ type, payload: { voucherData } }));
  };
