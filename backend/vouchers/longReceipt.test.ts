import { range, sumBy } from 'es-toolkit';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { type Reply, startBackend } from '../testing';
import { openApp } from './openApp';

const backend = startBackend();
beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  await backend.server.listen({ port: 0, host: '127.0.0.1' });
});
afterAll(backend.stop);

test('a receipt that settles many bills can be opened, even if some of them are long', async () => {
  const app = await openApp(backend);
  const post = (type: string, body: object) =>
    app.company('POST', `~/i-branches/${app.branchId}/vouchers/${type}`, body);
  const bill = app.bill(100);
  const description = 'Hand woven, with a border of two colours. '.repeat(12);
  const longBill = { ...bill, itemList: range(800).map(() => ({ ...bill.itemList[0], lineAmount: 0, description })) };
  const settled: { voucher: Reply['body']; amount: number }[] = [];
  for (const number of range(110)) {
    const { body: voucher } = await post('sales', number < 14 ? longBill : bill);
    settled.push({ voucher, amount: voucher.billFinalAmount });
  }
  const receipt = app.money(
    app.parties[0],
    settled,
    sumBy(settled, ({ amount }) => amount),
  );
  const { body: saved } = await post('receipt', receipt);

  await app.open('RECEIPT', saved);
  expect(app.getState().receipt.savedVouchers).toMatchObject(
    settled.map(({ voucher, amount }) => ({ refVoucherId: voucher.id, amount, dueAmount: amount })),
  );
});
