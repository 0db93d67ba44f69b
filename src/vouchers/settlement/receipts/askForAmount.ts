import { navigationActions } from '@/navigation/navigationActions';
import type { AppTask } from '@/services/state';
import type { VoucherTransaction } from '../../model/types';
import type { SettlementKey } from '../../model/voucherConfigurator';
import { getAgainstVoucherAmount, idOf } from './settledVouchers';
import type { AgainstVoucherRow } from './types';

interface Choice {
  voucher: AgainstVoucherRow;
  voucherType: SettlementKey;
  /** What all recorded vouchers leave of the amount paid. */
  amountLeft: number;
  /** Absent from a search, which does not know the amount paid. */
  transaction?: VoucherTransaction;
  /** Opens with the amount that the voucher is recorded with, also one that is still to be recorded. */
  isEditing?: boolean;
}

/** Asks how much of a voucher is settled. While the amount of a recorded one is changed, that is not recorded. */
export const askForAmount =
  ({ voucher, voucherType, amountLeft, transaction, isEditing = false }: Choice): AppTask =>
  (dispatch, getState) => {
    const recorded = getState().receipt.recordedVouchers.find((candidate) => idOf(candidate) === idOf(voucher));
    const settled = recorded ? getAgainstVoucherAmount(voucherType, [recorded]) : 0;
    dispatch(
      navigationActions.showAmountDueAgainstVoucherScreen(
        recorded ?? voucher,
        amountLeft + settled,
        isEditing || recorded !== undefined,
        transaction === undefined,
        transaction,
        voucherType,
      ),
    );
  };
