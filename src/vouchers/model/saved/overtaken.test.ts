import { expect, test, vi } from 'vitest';
import type { ServerVoucher } from '../types';
import { refuseIfOvertaken, rememberContent } from './overtaken';
import { voucherApi } from './voucherApi';

const receipt: ServerVoucher = {
  id: 'r1',
  _id: 'r1',
  type: 'receipt',
  voucherNo: 'RE-1',
  billFinalAmount: 100,
  refAccountId: 'cash',
  transaction: { receivedAmount: 100, transactionType: 'Cash' },
  dueAmount: 100,
};

test.each<[correction: Partial<ServerVoucher>, isTold: boolean]>([
  [{ billFinalAmount: 90 }, true],
  [{ refAccountId: 'bank' }, true],
  [{ transaction: { receivedAmount: 100, transactionType: 'UPI' } }, true],
  [{ iBranchId: 'surat' }, true],
  [{ dueAmount: 0, status: 'paid', readLockEnabled: true }, false],
])('of what another phone has made of a voucher, %o is told before it is undone: %s', async (correction, isTold) => {
  rememberContent(receipt);
  vi.spyOn(voucherApi, 'getVoucherById').mockResolvedValue({ ...receipt, ...correction });
  const sending = refuseIfOvertaken('c1', receipt.id);
  if (isTold) await expect(sending).rejects.toThrow('RE-1 has been changed on another phone');
  else await expect(sending).resolves.toBeUndefined();
});
