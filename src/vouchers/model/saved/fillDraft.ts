import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import type { DraftHandle } from '../drafts/openDrafts';
import type { MappedVoucher } from '../mappers/mapVoucherResponse';
import type { RecordedVoucher, ServerVoucher } from '../types';
import { isSettlement } from '../voucherConfigurator';
import { rememberVersion } from './editConflicts';

export interface LoadedVoucher {
  voucherData: MappedVoucher;
  /** The voucher as the backend returned it; absent in the party app, which cannot change it. */
  saved?: ServerVoucher;
  /** The vouchers that a receipt or payment settles. */
  recorded?: RecordedVoucher[];
}

/** Puts a saved voucher into the draft that was opened for it. */
export const fillDraft =
  (voucherType: string, { voucherData, recorded = [], saved }: LoadedVoucher, draftHandle: DraftHandle): AppTask =>
  (dispatch) => {
    if (saved) rememberVersion(draftHandle, saved);
    // Also sent with an empty list, which removes the settlements of the receipt that was open before.
    if (isSettlement(voucherType)) {
      dispatch(draftHandle.scopeAction({ type: ActionTypes.receipt.ADD_ALL_RECORDED_VOUCHER, payload: { recorded } }));
    }
    const type = typeForVoucher(ActionTypes.voucher.POPULATE_STORE_WITH_VOUCHER, voucherType);
    dispatch(draftHandle.scopeAction({ type, payload: { voucherData } }));
  };
