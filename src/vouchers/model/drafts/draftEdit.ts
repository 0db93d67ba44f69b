import { typeForVoucher } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import type { VoucherTypeKey } from '../voucherConfigurator';

export interface OfVoucher {
  voucherType: VoucherTypeKey;
}

/** Makes an action creator for the drafts of one voucher type. */
export const edit =
  <Options extends OfVoucher>(constant: string, toPayload: (options: Options) => unknown) =>
  (options: Options): AppTask =>
  (dispatch) => {
    dispatch({ type: typeForVoucher(constant, options.voucherType), payload: toPayload(options) });
  };

/** The same for what needs no more than the type. */
export const clear =
  (constant: string) =>
  (voucherType: VoucherTypeKey): AppTask =>
  (dispatch) => {
    dispatch({ type: typeForVoucher(constant, voucherType) });
  };

/** The same for whatever draft is open. */
export const editAny =
  <Arguments extends unknown[]>(type: string, toPayload?: (...args: Arguments) => unknown) =>
  (...args: Arguments): AppTask =>
  (dispatch) => {
    dispatch({ type, payload: toPayload?.(...args) });
  };
