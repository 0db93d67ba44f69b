import { afterAll, expect, test } from 'vitest';

import { startBackend } from './testing';

const backend = startBackend();
afterAll(backend.stop);

const newParty = (name: string, relationType: string) => ({
  businessData: { name, relationType, gstBusinessType: '', creditDays: 30 },
  accountData: { isDebit: relationType === 'customer', balance: 150.25, balanceDate: '2026-04-01' },
  primaryContactData: { id: null, name: 'Ravi', phone: '+91 98765 43210' },
});

test('one contact can belong to several parties', async () => {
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

test('a new party gets a ledger account and its first contact', async () => {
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
  // The reply hides the contact's name until the one-time password has been entered.
  expect(signIn.body.partyContact.name).toBe('9876543210');
  const code = { phone: '9876543210', otpToken: signIn.body.smsId.otp };
  const verified = await backend.anyone('POST', '/contacts/sign-in-party-mobile-verification', code);
  expect(verified.body.partyContact.name).toBe('Ravi');
  expect(await backend.anyone('POST', '/contacts/sign-in-party-mobile', { phone: '9000000009' })).toMatchObject({
    status: 401,
    body: { error: { name: 'UnauthorizedError' } },
  });
});

test('each section of a profile is saved on its own and changes nothing else', async () => {
  const { company } = await backend.openCompany();
  const add = async (name: string, relationType: string) =>
    (await company('POST', '~/business-profile', newParty(name, relationType))).body.id;
  const [id, transporterId] = [await add('Zenith Stores', 'customer'), await add('Navkar Roadways', 'transporter')];
  const save = async (method: 'POST' | 'PUT', path: string, body: object) => {
    const reply = await company(method, path.replace(':id', id), body);
    expect(reply.status, `${path}: ${reply.body.error?.message}`).toBe(200);
    return reply.body;
  };
  const read = async () => (await company('GET', `~/party-profile/${id}`)).body;

  const place = { address: '52 Usman Road', pincode: '600017', city: 'Chennai', state: 'Tamil Nadu', country: 'India' };
  const tax = { gstBusinessType: 'regular', gstin: '33AAZFK2914M1ZS', pancard: 'AAZFK2914M' };
  const billing = { ...tax, ...place, geoLoc: { lat: 13.04, lng: 80.23 } };
  expect(await save('PUT', '~/businesses/:id/billing-details', billing)).toEqual(billing);
  expect(await save('PUT', '~/businesses/:id/billing-details', { pancard: 'AAZFK2914N' })).toEqual({
    pancard: 'AAZFK2914N',
  });
  await save('PUT', '~/businesses/:id/name', { name: 'Zenith Silks', aliasName: 'ZS' });
  await save('PUT', '~/businesses/:id/name', { partyType: 'Sales Person' });
  await save('PUT', '~/business/:id/update-credit-days', { creditDays: 45 });
  const opening = { balance: '99.50', balanceDate: '2026/04/01', isDebit: false };
  await save('PUT', '~/businesses/:id/opening-balance', opening);
  const shop = { name: 'Godown', ...place, geoLoc: { lat: 13, lng: 80 } };
  const shipping = await save('POST', '~/businesses/:id/shipping-address', { id: '', ...shop, state: 'TAMILNADU' });
  await save('PUT', `~/businesses/:id/shipping-address/${shipping.id}`, { name: 'Depot' });
  const bank = {
    accountName: 'ZS',
    accountNumber: '0012',
    bankName: 'SBI',
    branch: 'T Nagar',
    ifscCode: 'SBIN0000123',
  };
  const account = await save('POST', '~/businesses/:id/bank-details', { id: '', ...bank });
  await save('PUT', `~/businesses/:id/bank-details/${account.id}`, { branch: 'Adyar' });
  await save('PUT', '~/businesses/:id/transporters', { id: transporterId, name: 'Navkar Roadways' });
  await save('PUT', '~/businesses/:id/transporters', { id: transporterId, name: 'Navkar Roadways' });
  await save('PUT', `~/businesses/${transporterId}/name`, { name: 'Navkar Logistics', partyType: 'Transporter' });
  await save('POST', '~/parties/:id/image', { name: 'a', url: 'https://files.example/a.png', fileType: 'image/png' });
  const { logoImage } = await read();
  await save('PUT', `~/images/${logoImage.id}`, { ...logoImage, url: 'https://files.example/b.png', businessId: id });

  expect(await read()).toMatchObject({
    ...billing,
    pancard: 'AAZFK2914N',
    name: 'Zenith Silks',
    relationType: 'sales_person',
    refPath: 'current-liabilities/sundry-creditors',
    creditDays: 45,
    account: { name: 'Zenith Silks', balance: 99.5, balanceDate: '2026-04-01T00:00:00.000Z', isDebit: false },
    shipping: [{ id: shipping.id, name: 'Depot', city: 'Chennai', state: 'Tamil Nadu' }],
    bankDetails: [{ id: account.id, branch: 'Adyar' }],
    transporterIds: [{ id: transporterId, name: 'Navkar Logistics' }],
    logoImage: { id: logoImage.id, url: 'https://files.example/b.png' },
  });

  const stranger = await backend.openCompany('Other');
  for (const path of ['name', 'billing-details', 'opening-balance', `bank-details/${account.id}`]) {
    const body = { name: 'Mine', partyType: 'customer', ...opening, ...bank };
    expect((await stranger.company('PUT', `~/businesses/${id}/${path}`, body)).status, path).toBe(404);
  }
});

test('contacts of a party can be added, corrected and linked', async () => {
  const { company } = await backend.openCompany();
  const add = async (name: string) => (await company('POST', '~/business-profile', newParty(name, 'customer'))).body.id;
  const [first, second] = [await add('Zenith Stores'), await add('Anand Mills')];
  const picture = { name: 'asha', url: 'https://files.example/asha.png', fileType: 'image/png' };
  const asha = { id: null, name: 'Asha', phone: '9000000001', email: '', profileImage: picture };
  const { id } = (await company('POST', `~/businesses/${first}/contacts`, asha)).body;
  const changes = { name: 'Asha Rao', email: 'asha@example.in' };
  const corrected = { ...asha, id, ...changes };
  expect((await company('PUT', `~/businesses/${second}/contacts/${id}`, changes)).status).toBe(200);
  for (const party of [first, second]) {
    const team = (await company('GET', `~/parties/${party}/contacts`)).body;
    expect(team).toContainEqual({ ...corrected, profileImage: { ...picture, id: expect.any(String) } });
  }
  expect((await company('PUT', `~/businesses/${second}/contacts/none`, corrected)).status).toBe(404);
});

test('notes about a party can be changed and deleted, and are listed newest first', async () => {
  const { company, userId } = await backend.openCompany();
  const { id } = (await company('POST', '~/business-profile', newParty('Zenith Stores', 'customer'))).body;
  for (const comment of ['Pays late', 'Call Asha']) {
    await company('POST', '~/internal-note?include=Business', { comment, conversationRefId: id });
  }
  const read = async () => (await company('GET', `~/internal-note/${id}/page/1`)).body.data;
  const [newest, oldest] = await read();
  expect(newest).toMatchObject({ comment: 'Call Asha', conversationRefId: id, iUserId: userId });
  await company('PUT', `~/internal-notes/${oldest.id}`, { ...oldest, comment: 'Paid' });
  await company('DELETE', `~/internal-notes/${newest.id}`);
  expect(await read()).toMatchObject([{ id: oldest.id, comment: 'Paid', createdAt: oldest.createdAt }]);
});

test('two accounts cannot have the same name, unless both belong to parties', async () => {
  const { company } = await backend.openCompany();
  const { body: groups } = await company('GET', '~/account-groups');
  const addAccount = (name: string, balance = 0) =>
    company('POST', '~/accounts', { name, accountGroupId: groups[0].id, balance, balanceDate: '2026-04-01' });
  const addParty = (name: string) => company('POST', '~/business-profile', newParty(name, 'vendor'));
  const { id } = (await addParty('Anand Mills')).body;
  const rename = (name: string) => company('PUT', `~/businesses/${id}/name`, { name });

  expect((await addAccount('Rent')).status).toBe(200);
  expect((await addParty('Anand Mills')).status).toBe(200);
  expect((await addParty('Cash-in hand')).status).toBe(200);
  for (const [refusal, reply] of [
    ['Rent is there already. Please choose another name', await addAccount('rent ')],
    ['Anand Mills is there already. Please choose another name', await addAccount('Anand  Mills')],
    [
      'Anand Mills is there already as a party. Enter the opening balance in its profile, or choose another name for a new account',
      await addAccount('Anand  Mills', 500),
    ],
    ['Cash is there already. Please choose another name', await addParty('Cash')],
    ['Cash in Hand is there already as "Cash". Please choose that account', await addAccount('Cash in Hand')],
    [
      'Cash in Hand is there already as "Cash". Enter the opening balance under that name',
      await addAccount('Cash in Hand', 500),
    ],
    ['Rent is there already. Please choose another name', await rename('Rent')],
  ] as const) {
    expect([reply.status, reply.body.error?.message]).toEqual([422, refusal]);
  }
  expect((await rename('ANAND MILLS')).status).toBe(200);
});

test('a new party takes over the account that already has its name', async () => {
  const enterAccount = async () => {
    const { company } = await backend.openCompany();
    const { body: groups } = await company('GET', '~/account-groups');
    const { id: accountGroupId } = groups.find(({ name }: { name: string }) => name === 'Sundry Debtors');
    const account = { name: 'Jain Mills', accountGroupId, isDebit: false, balance: 500, balanceDate: '2026-04-01' };
    return { company, former: (await company('POST', '~/accounts', account)).body };
  };
  // The account of another company is left alone.
  await enterAccount();
  const { company, former } = await enterAccount();
  const party = { ...newParty('Jain mills', 'vendor'), accountData: { balance: 0, balanceDate: '2026-04-01' } };
  const { id } = (await company('POST', '~/business-profile', party)).body;
  expect((await company('GET', `~/businesses/${id}`)).body).toMatchObject({
    refAccountId: former.id,
    refAccountName: 'Jain mills',
    refAccountGroup: 'Sundry Creditors',
  });
  expect((await company('GET', `~/accounts/${former.id}/balance`)).body).toEqual({ currentBalance: -500 });
});
