import { afterAll, expect, test } from 'vitest';

import { Database } from './database';
import { bookTaxAsCost, normaliseStates } from './repairs';
import { type Reply, startBackend } from './testing';
import { openShop } from './vouchers/testing';

const backend = startBackend();
afterAll(backend.stop);

test('an upgrade corrects the names of states, and books GST that cannot be claimed back as cost', async () => {
  const { company, branchId, item, parties, bill, save } = await openShop(backend);
  const purchase = bill(490, parties[1]);
  const { body: bought } = await save('purchase', { ...purchase, party: { ...purchase.party, state: 'Maharashtra' } });
  const tax = [{ hsn: '6205', taxPercentage: 5, tax: 25.01, igst: 25.01, cgst: 0, sgst: 0 }];
  const { body: sold } = await save('sales', { ...bill(490), tax, shippingAddress: { city: 'Surat' } });

  const db = new Database(backend.dataDir);
  db.run("UPDATE branches SET state = 'MAHARASHTRA', gstBusinessType = 'composite'");
  db.run(`UPDATE vouchers SET branchState = 'MAHARASHTRA', branchGstBusinessType = 'composite',
    record = json_set(record, '$.party.state', 'maharashtra ', '$.shippingAddress.state', 'GUJARAT')`);
  db.transaction(() => {
    normaliseStates(db);
    bookTaxAsCost(db);
  });
  db.close();

  const read = async (path: string) => (await company('GET', path)).body;
  expect((await read('~/i-branches'))[0].state).toBe('Maharashtra');
  expect(await read(`~/vouchers/${sold.id}`)).toMatchObject({
    branch: { state: 'Maharashtra' },
    party: { state: 'Maharashtra' },
    shippingAddress: { city: 'Surat', state: 'Gujarat' },
    tax: [{ tax: 25.01, igst: 0, cgst: 12.51, sgst: 12.5 }],
  });
  // The purchase account now contains the cost of the shirts, 490.00, and the GST, 25.00.
  const { transactions } = await read(`~/vouchers/${bought.id}`);
  expect(transactions.map((leg: Reply['body']) => [leg.refAccountName, leg.debitAmount - leg.creditAmount])).toEqual([
    ['Purchase Account', 515],
    ['Anand Mills', -527],
    ['Other Charges', 12],
  ]);
  const year = 'startDate=2026-04-01&endDate=2027-03-31&statementType=purchase-related';
  const { data } = await read(`~/reports/inventory/${item.id}/statement/page/1?${year}&branches=${branchId}`);
  expect(data.total.inwards.lineAmountSum).toBe(515);
});
