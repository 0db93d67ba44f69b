import { afterAll, expect, test } from 'vitest';

import { startBackend } from './testing';

const backend = startBackend();
afterAll(backend.stop);

const newParty = (name: string, relationType: string) => ({
  businessData: { name, relationType, gstBusinessType: '', creditDays: 30 },
  accountData: { isDebit: relationType === 'customer', balance: 150.25, balanceDate: '2026-04-01' },
  primaryContactData: { id: null, name: 'Ravi', phone: '+91 98765 43210' },
});

test('people of the phone book stand behind parties', async () => {
  const { company } = await backend.openCompany();
  const profileImage = { name: 'ravi', url: 'https://files.example/ravi.png', fileType: 'image/png' };
  const add = async (name: string, person: object) => {
    const body = { ...newParty(name, 'customer'), primaryContactData: person };
    return (await company('POST', '~/business-profile', body)).body.id;
  };
  const first = await add('Zenith Stores', { id: null, name: 'Ravi', phone: '9876543210', profileImage });
  const { body: profile } = await company('GET', `~/party-profile/${first}`);
  const [ravi] = profile.team;
  expect(profile).toMatchObject({
    primaryContactId: ravi.id,
    account: { name: 'Zenith Stores', balance: 150.25, isDebit: true },
    team: [{ name: 'Ravi', profileImage }],
  });

  const second = await add('Anand Mills', { id: ravi.id });
  await add('Kavya Stores', { name: 'Asha', phone: '9000000001' });
  expect((await company('GET', `~/parties/${second}/contacts`)).body).toEqual([ravi]);
  const namesOf = async (query: string) =>
    (await company('GET', `~/contacts/page/1?${query}`)).body.data.map(({ name }: { name: string }) => name);
  expect(await namesOf('searchBy=name')).toEqual(['Asha', 'Ravi']);
  expect(await namesOf('searchBy=phone&searchText=6543')).toEqual(['Ravi']);
  expect(await namesOf(`searchBy=name&partiesId=${first},${second},`)).toEqual(['Ravi']);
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
