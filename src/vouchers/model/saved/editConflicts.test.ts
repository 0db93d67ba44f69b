import { AxiosError } from 'axios';
import { expect, test, vi } from 'vitest';
import type { DraftHandle } from '../drafts/openDrafts';
import type { ServerVoucher } from '../types';
import { rememberVersion, updateWithConflictCheck } from './editConflicts';
import { voucherApi } from './voucherApi';

const bill: ServerVoucher = {
  id: 'b1',
  _id: 'b1',
  type: 'sales',
  voucherNo: 'SA-1',
  billFinalAmount: 100,
  refAccountId: 'sales',
  party: { refId: 'p1', gstin: '' },
  otherCharges: [{ refAccountId: 'freight', name: 'Freight', amount: 10 }],
  dueAmount: 100,
};

let count = 0;

/** An open draft that was filled with the bill. */
const open = () => {
  const draftHandle = { number: (count += 1), read: () => ({}) } as unknown as DraftHandle;
  rememberVersion(draftHandle, bill);
  return draftHandle;
};

const stored = vi.spyOn(voucherApi, 'getVoucherById').mockResolvedValue(bill);
const update = (draftHandle: DraftHandle, send: Parameters<typeof updateWithConflictCheck>[3] = async () => bill) =>
  updateWithConflictCheck(draftHandle, 'c1', bill.id, send);
const told = 'SA-1 has been changed on another phone';

test.each<[correction: Partial<ServerVoucher>, isTold: boolean]>([
  [{ billFinalAmount: 90 }, true],
  [{ party: { refId: 'p1', gstin: '24AAACC1206D1ZM' } }, true],
  [{ otherCharges: [{ refAccountId: 'packing', name: 'Freight', amount: 10 }] }, true],
  [{ dueAmount: 0, status: 'paid', readLockEnabled: true, balance: 70, reconcileByParty: { status: true } }, false],
  [
    { transactions: [{ refAccountId: 'p1', refAccountName: 'Kavya & Sons', debitAmount: 100, creditAmount: 0 }] },
    false,
  ],
])('if another phone has saved %o, the user is warned before overwriting it: %s', async (correction, isTold) => {
  const draftHandle = open();
  stored.mockResolvedValue({ ...bill, ...correction });
  if (isTold) await expect(update(draftHandle)).rejects.toThrow(told);
  // After the warning, the user can save again and overwrite the other version.
  await expect(update(draftHandle)).resolves.toBe(bill);
});

test('a bill that nobody has saved since does not count as changed when its items get another vendor', async () => {
  const draftHandle = open();
  const saved = { ...bill, savedWith: '' };
  rememberVersion(draftHandle, saved);
  stored.mockResolvedValue({ ...saved, itemList: [{ itemId: 1, partyId: 'p2' }] } as object as ServerVoucher);
  await expect(update(draftHandle)).resolves.toBe(bill);
});

test('the user is warned of a correction even after a refused update, and in each draft of the voucher', async () => {
  const [below, over] = [open(), open()];
  stored.mockResolvedValue(bill);
  const refused = new AxiosError('No', undefined, undefined, {}, { status: 422 } as never);
  await expect(update(below, () => Promise.reject(refused))).rejects.toBe(refused);
  await update(over);
  stored.mockResolvedValue({ ...bill, narration: 'By cheque' });
  await expect(update(below)).rejects.toThrow(told);
});

test.each([
  ['arrived', 'mine', false],
  ['did not arrive, while another phone changed the voucher', 'theirs', true],
])('after an unanswered update that %s, %s is saved; the user is warned: %s', async (_case, savedBy, isTold) => {
  const draftHandle = open();
  stored.mockResolvedValue(bill);
  let savedWith = '';
  const lost = update(draftHandle, async (_seen, headers) => {
    savedWith = headers!['Idempotency-Key'];
    throw new AxiosError('Network Error');
  });
  await expect(lost).rejects.toThrow('Network Error');
  stored.mockResolvedValue({ ...bill, narration: 'By cheque', savedWith: savedBy === 'mine' ? savedWith : savedBy });
  if (isTold) await expect(update(draftHandle)).rejects.toThrow(told);
  else await expect(update(draftHandle)).resolves.toBe(bill);
});
