import { afterAll, beforeAll, expect, test } from 'vitest';

import { startBackend } from './testing';
import { openShop } from './vouchers/testing';

const backend = startBackend();
afterAll(backend.stop);

const names = [
  'ÉCLAT Fashions',
  'साड़ी घर',
  '50% [Off] Store',
  'ОДЕЖДА',
  'Ram',
  'The Old Store',
  'Old (Ram) Store',
  'Ram Traders',
  `Raju's 6" Pipes`,
  'Meena’s 6” Pipes',
];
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
  ['raju’s 6”', `Raju's 6" Pipes`],
  [`meena's 6"`, 'Meena’s 6” Pipes'],
])('"%s" finds "%s" among parties, contacts, accounts and vouchers', async (typed, name) => {
  expect(await find(typed)).toEqual({ parties: [name], contacts: [name], accounts: [name], vouchers: [name] });
});

test('exact matches come first, then names that begin with the searched text', async () => {
  const inOrder = ['Ram', 'Ram Traders', 'Old (Ram) Store'];
  expect(await find('ram')).toEqual({ parties: inOrder, contacts: inOrder, accounts: inOrder, vouchers: inOrder });
});

test('names with something between the typed words are found too, but come last', async () => {
  const inOrder = ['The Old Store', 'Old (Ram) Store'];
  expect(await find('old store')).toEqual({
    parties: inOrder,
    contacts: inOrder,
    accounts: inOrder,
    vouchers: inOrder,
  });
  expect((await find('old ram')).parties).toEqual(['Old (Ram) Store']);
  // The first letters of a second word would otherwise find names that have them anywhere.
  expect((await find('old to')).parties).toEqual([]);
});

test('newer vouchers with something between the typed words do not crowd out older ones without', async () => {
  const { save, bill, parties, company } = await openShop(backend, 'Khan Sarees');
  const customers = ['Khan Stores', ...Array<string>(100).fill('Khan Provision Store')];
  for (const name of customers) await save('sales', bill(100, { ...parties[0], name }));
  const { body: found } = await company('GET', '~/vouchers/search3?searchString=khan%20store');
  expect(found[0].party.name).toBe('Khan Stores');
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
  const transaction = { receivedAmount: 50, transactionType: 'Cheque', transactionRefNo: '8004512' };
  const { body: receipt } = await save('receipt', { ...money(parties[0], [], 0, 50), transaction });
  const search = async (text: string) => (await company('GET', `~/vouchers/search3?searchString=${text}`)).body;
  expect(await search('sf/2231')).toMatchObject([{ id: purchase.id }]);
  expect(await search('4512')).toMatchObject([{ id: receipt.id }]);
  // Whoever types just a number looks for the voucher with that number. The app shows it as "#SA-8".
  for (const typed of [`${names.length}`, `sa ${names.length}`, `%23SA${names.length}`]) {
    expect((await search(typed))[0]).toMatchObject({ voucherNo: `SA-${names.length}` });
  }
});
