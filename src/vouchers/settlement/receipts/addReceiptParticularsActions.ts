import { ActionTypes } from '@/services/ActionTypes';
import { editAny } from '../../model/drafts/draftEdit';
import type { VoucherTransaction } from '../../model/types';

const { addReceiptVoucherSummary: types } = ActionTypes;

/** Stores the amount that follows from the selected vouchers. `ParticularsScreen` then fills it in. */
export const addReceiptParticularsActions = {
  addParticularTransactionDetails: editAny(
    types.ADD_PARTICULAR_TRANSACTION_DETAILS,
    (transaction: VoucherTransaction) => transaction,
  ),
  clearParticularsDetails: editAny(types.CLEAR_PARTICULAR_DETAILS),
};
