import { ActionTypes } from '@/services/ActionTypes';
import type { AppState } from '@/services/state';
import { unrecordedVouchersOf } from '@/vouchers/settlement/receipts/openVouchers';
import { receiptReducer } from '@/vouchers/settlement/receipts/receiptReducer';
import { getAmountLeftToBeRecorded } from '@/vouchers/settlement/receipts/settledVouchers';

const { ACOCUNTS_AMOUNT_AGAINST_VOUCHER, RECORDED_VOUCHER } = ActionTypes.receipt;

const openVoucher = (index: number) => ({ id: `v${index}`, voucherNo: `SA-${index}`, dueAmount: 100.1, isDebit: true });

/**
 * Milliseconds for settling one more open voucher, until the new rows and the remaining amount are ready to be drawn.
 */
export const measureSettlement = (openVouchers: number): number => {
  const statement = Array.from({ length: openVouchers }, (_, index) => openVoucher(index));
  const payload = { response: { data: { statement }, totalPages: 1 }, clear: true };
  let receipt = receiptReducer(undefined, { type: ACOCUNTS_AMOUNT_AGAINST_VOUCHER, payload });
  const listOpenVouchers = unrecordedVouchersOf('account');
  const times = statement.map((voucher) => {
    const started = performance.now();
    receipt = receiptReducer(receipt, { type: RECORDED_VOUCHER, payload: { ...voucher, amount: 33.4 } });
    listOpenVouchers({ receipt } as AppState);
    getAmountLeftToBeRecorded('RECEIPT', { receivedAmount: 50_000 }, receipt.recordedVouchers);
    return performance.now() - started;
  });
  return times.sort((a, b) => a - b)[Math.floor(openVouchers / 2)];
};
