import { navigationActions } from '@/navigation/navigationActions';
import type { AppTask } from '@/services/state';
import type { VoucherTransaction } from '../../model/types';
import type { SettlementKey } from '../../model/voucherConfigurator';
import { getAgainstVoucherAmount, idOf } from './settledVouchers';
import type { AgainstVoucherRow } from './types';

interface Choice {
  voucher: AgainstVoucherRow;
  voucherType: SettlementKey;
  /** The part of the amount paid that the recorded vouchers leave over. */
  amountLeft: number;
  /** Absent from a search, which does not know the amount paid. */
  transaction?: VoucherTransaction;
  /** Starts with the amount recorded for the voucher, or 0, instead of proposing one. */
  isEditing?: boolean;
}

/** Asks how much of a voucher to settle. If it is recorded already, its present amount counts as free again. */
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
