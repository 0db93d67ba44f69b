import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import { startCalculationOfDraft } from '../drafts/startCalculation';
import type { MappedVoucher } from '../mappers/mapVoucherResponse';
import type { RecordedVoucher } from '../types';
import { isSettlement } from '../voucherConfigurator';

export interface LoadedVoucher {
  voucherData: MappedVoucher;
  /** What a receipt or payment settles. */
  recorded?: RecordedVoucher[];
}

/** Puts a saved voucher into the draft of its type. */
export const fillDraft =
  (voucherType: string, { voucherData, recorded = [] }: LoadedVoucher): AppTask =>
  (dispatch) => {
    // Also without any: the settlements of the receipt that was open before would stay.
    if (isSettlement(voucherType)) {
      dispatch({ type: ActionTypes.receipt.ADD_ALL_RECORDED_VOUCHER, payload: { recorded } });
    }
    dispatch({
      type: typeForVoucher(ActionTypes.voucher.POPULATE_STORE_WITH_VOUCHER, voucherType),
      payload: { voucherData },
    });
    dispatch(startCalculationOfDraft(voucherType));
  };
