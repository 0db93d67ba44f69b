import { navigationActions } from '@/navigation/navigationActions';
import type { AppTask } from '@/services/state';
import { roundOff } from '@/utils/roundOff';
import type { VoucherTransaction } from '../../model/types';
import type { SettlementKey } from '../../model/voucherConfigurator';
import { getAgainstVoucherAmount, idOf } from './settledVouchers';
import type { AgainstVoucherRow } from './types';

interface Choice {
  voucher: AgainstVoucherRow;
  voucherType: SettlementKey;
  /** What remains of the amount paid after the vouchers selected so far. */
  amountLeft: number;
  /** Absent when opened from the voucher search, which doesn't know the amount paid. */
  transaction?: VoucherTransaction;
  /** If true, the form starts with the amount entered before, or 0. Otherwise it does so only for selected vouchers. */
  isEditing?: boolean;
}

/** Asks how much of a voucher to settle. An amount entered for it before is first added back to `amountLeft`. */
export const askForAmount =
  ({ voucher, voucherType, amountLeft, transaction, isEditing = false }: Choice): AppTask =>
  (dispatch, getState) => {
    const { recordedVouchers } = getState().receipt;
    const recorded = recordedVouchers.find((candidate) => idOf(candidate) === idOf(voucher));
    const settled = recorded ? getAgainstVoucherAmount(voucherType, [recorded]) : 0;
    // Without an amount paid, bills are proposed in full, also after a credit note: the customer pays the difference.
    const isInFull = roundOff(amountLeft + getAgainstVoucherAmount(voucherType, recordedVouchers)) === 0;
    dispatch(
      navigationActions.showAmountDueAgainstVoucherScreen(
        recorded ?? (isInFull ? { ...voucher, amount: voucher.dueAmount } : voucher),
        amountLeft + settled,
        isEditing || isInFull || recorded !== undefined,
        transaction === undefined,
        transaction,
        voucherType,
      ),
    );
  };
