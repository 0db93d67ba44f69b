import { afterAll, beforeAll, expect, test } from 'vitest';

import { startBackend } from './testing';
import { openShop } from './vouchers/testing';

const backend = startBackend();
afterAll(backend.stop);

const names = ['ÉCLAT Fashions', 'साड़ी घर', '50% [Off] Store', 'ОДЕЖДА', 'Ram', 'Old Ram Store', 'Ram Traders'];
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

interface Named {
  name: string;
}

/** The names found among parties, contacts, accounts and vouchers. */
const find = async (typed: string) => {
  const text = encodeURIComponent(typed);
  const found = async (path: string) =>
    (await shop.company('GET', `${path}searchText=${text}`)).body.data.map(({ name }: Named) => name);
  // SQLite would end a text at the null character, so the backend has to remove it.
  const { body: vouchers } = await shop.company('GET', `~/vouchers/search3?searchString=${text}&voucherType=sales%00`);
  return {
    parties: await found('~/businesses/page/1?'),
    contacts: await found('~/contacts/page/1?searchBy=name&'),
    accounts: await found('~/accounts/page/1?searchBy=name&'),
    vouchers: vouchers.map(({ party }: { party: Named }) => party.name),
  };
};

test.each([
  ['éclat', 'ÉCLAT Fashions'],
  ['éclat  fashions ', 'ÉCLAT Fashions'],
  ['e\u0301clat', 'ÉCLAT Fashions'],
  ['साड़ी', 'साड़ी घर'],
  ['सा\u095cी', 'साड़ी घर'],
  ['% [o', '50% [Off] Store'],
  ['одежда', 'ОДЕЖДА'],
])('"%s" finds "%s" among parties, contacts, accounts and vouchers', async (typed, name) => {
  expect(await find(typed)).toEqual({ parties: [name], contacts: [name], accounts: [name], vouchers: [name] });
});

test('parties, contacts and accounts are also found if other words stand between those typed', async () => {
  const name = 'Old Ram Store';
  expect(await find('old store')).toEqual({ parties: [name], contacts: [name], accounts: [name], vouchers: [] });
});

test('exact matches come first, then names that begin with the searched text', async () => {
  const inOrder = ['Ram', 'Ram Traders', 'Old Ram Store'];
  expect(await find('ram')).toEqual({ parties: inOrder, contacts: inOrder, accounts: inOrder, vouchers: inOrder });
});

test('a party and its account are found by alias, and by the name or number of a contact', async () => {
  await shop.company('POST', '~/business-profile', {
    businessData: {
      name: 'முருகன் ஹார்டுவேர்',
      aliasName: 'Murugan Hardware',
      relationType: 'vendor',
      gstBusinessType: '',
    },
    accountData: { balance: 0, balanceDate: '2026-04-01' },
    primaryContactData: { name: 'Selvi', phone: '98200 12345' },
  });
  for (const text of ['murugan', 'selvi', '9820012345', '+91 98200-12345', '2345']) {
    const { parties, accounts } = await find(text);
    expect([text, ...parties, ...accounts]).toEqual([text, 'முருகன் ஹார்டுவேர்', 'முருகன் ஹார்டுவேர்']);
  }
});

test('a purchase is found by the number of the bill, and a receipt by that of the cheque', async () => {
  const { save, bill, money, parties, company } = shop;
  const { body: purchase } = await save('purchase', { ...bill(100, parties[1]), supplierInvoiceNo: 'SF/2231' });
  const transaction = { receivedAmount: 50, transactionType: 'Cheque', transactionRefNo: '004512' };
  const { body: receipt } = await save('receipt', { ...money(parties[0], [], 0, 50), transaction });
  const search = async (text: string) => (await company('GET', `~/vouchers/search3?searchString=${text}`)).body;
  expect(await search('sf/2231')).toMatchObject([{ id: purchase.id }]);
  expect(await search('4512')).toMatchObject([{ id: receipt.id }]);
});
