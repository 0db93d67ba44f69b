import { typeForVoucher } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import type { VoucherTypeKey } from '../voucherConfigurator';

export interface WithVoucherType {
  voucherType: VoucherTypeKey;
}

/** Makes an action creator for a draft. Its action type includes the voucher type. */
export const edit =
  <Options extends WithVoucherType>(constant: string, toPayload: (options: Options) => unknown) =>
  (options: Options): AppTask =>
  (dispatch) => {
    dispatch({ type: typeForVoucher(constant, options.voucherType), payload: toPayload(options) });
  };

/** Like `edit`, but without a payload. */
export const clear =
  (constant: string) =>
  (voucherType: VoucherTypeKey): AppTask =>
  (dispatch) => {
    dispatch({ type: typeForVoucher(constant, voucherType) });
  };

/** Like `edit`, but the action type does not depend on the voucher type. */
export const editAny =
  <Arguments extends unknown[]>(type: string, toPayload?: (...args: Arguments) => unknown) =>
  (...args: Arguments): AppTask =>
  (dispatch) => {
    dispatch({ type, payload: toPayload?.(...args) });
  };
