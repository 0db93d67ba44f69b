import { afterAll, expect, test } from 'vitest';

import { startBackend } from './testing';

const backend = startBackend();
afterAll(backend.stop);

const newParty = (name: string, relationType: string) => ({
  businessData: { name, relationType, gstBusinessType: '', creditDays: 30 },
  accountData: { isDebit: relationType === 'customer', balance: 150.25, balanceDate: '2026-04-01' },
  primaryContactData: { id: null, name: 'Ravi', phone: '+91 98765 43210' },
});

test('a party brings its ledger account and its first contact', async () => {
  const { company } = await backend.openCompany();
  await company('POST', '~/business-profile', newParty('Zenith Stores', 'customer'));
  const { id } = (await company('POST', '~/business-profile', newParty('anand Mills', 'vendor'))).body;

  const { data, totalPages } = (await company('GET', '~/businesses/page/1?')).body;
  expect(data.map(({ name }: { name: string }) => name)).toEqual(['anand Mills', 'Zenith Stores']);
  expect(totalPages).toBe(1);
  expect(data[0]).toMatchObject({ id, _id: id, refPath: 'current-liabilities/sundry-creditors', shipping: [] });
  expect((await company('GET', `~/accounts/${data[0].refAccountId}/balance`)).body).toEqual({
    currentBalance: -150.25,
  });
  const found = await company('GET', '~/businesses/page/1?relationType=customer&searchText=ZEN&searchBy=name');
  expect(found.body.data).toEqual([data[1]]);

  const signIn = await backend.anyone('POST', '/contacts/sign-in-party-mobile', { phone: '9876543210', testing: true });
  expect(signIn.body.partyContact.name).toBe('Ravi');
  expect(await backend.anyone('POST', '/contacts/sign-in-party-mobile', { phone: '9000000009' })).toMatchObject({
    status: 401,
    body: { error: { name: 'UnauthorizedError' } },
  });
});
