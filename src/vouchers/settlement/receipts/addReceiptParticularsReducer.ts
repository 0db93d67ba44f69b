import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { VoucherTransaction } from '../../model/types';

export interface ReceiptParticularsState {
  /** `receivedAmount` is the amount for the account that the user is editing in `ParticularsScreen`. */
  transaction: VoucherTransaction;
}

declare module '@/services/state' {
  interface AppState {
    addReceiptParticularsReducer: ReceiptParticularsState;
  }
  interface ActionPayloads extends PayloadsOf<typeof addReceiptParticularsReducer> {}
}

const initialState: ReceiptParticularsState = { transaction: { receivedAmount: 0 } };

const { addReceiptVoucherSummary: types } = ActionTypes;

export const addReceiptParticularsReducer = tableReducer(initialState, {
  [types.ADD_PARTICULAR_TRANSACTION_DETAILS]: ({ transaction }, change: VoucherTransaction) => ({
    transaction: { ...transaction, ...change },
  }),
  [types.CLEAR_PARTICULAR_DETAILS]: () => initialState,
});
