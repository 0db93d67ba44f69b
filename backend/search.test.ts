import { afterAll, beforeAll, expect, test } from 'vitest';

import { startBackend } from './testing';
import { openShop } from './vouchers/testing';

const backend = startBackend();
afterAll(backend.stop);

const names = ['ÉCLAT Fashions', 'साड़ी घर', '50% [Off] Store', 'ОДЕЖДА'];
let shop: Awaited<ReturnType<typeof openShop>>;
beforeAll(async () => {
  shop = await openShop(backend);
  for (const name of names) {
    const { body: party } = await shop.company('POST', '~/business-profile', {
      businessData: { name, relationType: 'customer', gstBusinessType: '' },
      accountData: { balance: 0, balanceDate: '2026-04-01' },
      primaryContactData: { name },
    });
    await shop.save('sales', shop.bill(100, { ...party, name }));
  }
});

test.each([
  ['éclat', 'ÉCLAT Fashions'],
  ['e\u0301clat', 'ÉCLAT Fashions'],
  ['साड़ी', 'साड़ी घर'],
  ['सा\u095cी', 'साड़ी घर'],
  ['% [o', '50% [Off] Store'],
  ['одежда', 'ОДЕЖДА'],
])('"%s" finds "%s" among parties, contacts, accounts and vouchers', async (typed, name) => {
  const found = async (path: string) =>
    (await shop.company('GET', `${path}searchText=${encodeURIComponent(typed)}`)).body.data.map(
      (row: { name: string }) => row.name,
    );
  expect(await found('~/businesses/page/1?')).toEqual([name]);
  expect(await found('~/contacts/page/1?searchBy=name&')).toEqual([name]);
  expect(await found('~/accounts/page/1?searchBy=name&')).toEqual([name]);
  // A null character would end the question to the database.
  const { body: vouchers } = await shop.company(
    'GET',
    `~/vouchers/search3?searchString=${encodeURIComponent(typed)}&voucherType=sales%00`,
  );
  expect(vouchers).toMatchObject([{ party: { name } }]);
});
