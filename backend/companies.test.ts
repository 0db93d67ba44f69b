import { afterAll, beforeAll, expect, test } from 'vitest';

import { Database } from './database';
import { registration } from './testCompany';
import { startBackend } from './testing';
import { openShop } from './vouchers/testing';

const backend = startBackend();
afterAll(backend.stop);

let opened: Awaited<ReturnType<typeof backend.openCompany>>;
beforeAll(async () => {
  opened = await backend.openCompany();
});

test('registration creates everything that the first voucher needs', async () => {
  const { company, branchId, userId, user, companyId } = opened;

  const [branch] = (await company('GET', '~/i-branches')).body;
  expect(branch).toMatchObject({ id: branchId, name: 'Primary Location', geoLoc: { lat: 18.95, lng: 72.83 } });
  const types = ['sales-accounts', 'purchases-accounts', 'bank-accounts', 'cash-in-hand', 'indirect-expenses'];
  const estimated = ['sales-challan', 'purchase-challan', 'sales-estimation', 'purchases-estimation'];
  for (const type of [...types, ...estimated]) {
    const [account, ...others] = (await company('GET', `~/accounts/${type}`)).body;
    expect(account, type).toMatchObject({ path: expect.stringMatching(new RegExp(`(^|/)${type}$`)), isDefault: true });
    expect(others).toEqual([]);
  }
  expect((await company('GET', '~/accounts/cash-in-hand')).body[0].name).toBe('Cash');
  expect((await company('GET', '~/item-attributes')).body).toHaveLength(1);
  const settings = (await company('GET', `~/i-users/${userId}/user-company-settings`)).body;
  expect(settings.financialYear.startDate).toMatch(/^\d{4}-03-31T18:30:00.000Z$/);
  expect(settings.financialYear.endDate).toMatch(/^\d{4}-03-31T18:29:59.999Z$/);
  expect((await user('GET', `/i-users/${userId}/companies`)).body).toMatchObject([
    { id: companyId, primaryBranchId: branchId, status: 'active', city: 'Mumbai' },
  ]);
});

test('a token gives no access to another company or another user', async () => {
  const other = await backend.openCompany('Other');
  const { company, user } = opened;
  expect((await company('GET', `/i-companies/${other.companyId}/i-branches`)).status).toBe(403);
  expect((await company('GET', `~/i-users/${other.userId}/user-company-settings`)).status).toBe(403);
  expect((await user('GET', `/i-users/${other.userId}/companies`)).status).toBe(403);
  expect((await user('GET', `/i-companies/${opened.companyId}/i-branches`)).status).toBe(401);
  const [group] = (await other.company('GET', '~/account-groups')).body;
  const account = { name: 'Rent', accountGroupId: group.id, balance: '', balanceDate: '2026-04-01' };
  expect(await company('POST', '~/accounts', account)).toMatchObject({
    status: 422,
    body: { error: { message: 'Please choose an account group' } },
  });
});

test('registering a similar name returns the existing companies, which the user can then ask to join', async () => {
  const { companyId } = await backend.openCompany('Shree Ganesh Traders');
  const { user, userId, phone } = await backend.signIn();
  const request = { ...registration('SHREE GANESH traders Pvt. Ltd.'), skipSimilarCompanyCheck: false };
  const { body } = await user('POST', `/i-users/${userId}/companies/register/`, request);
  expect(body).toEqual({ similarCompanies: [expect.objectContaining({ id: companyId })] });
  expect((await user('GET', `/i-users/${userId}/companies`)).body).toEqual([]);

  const own = `/i-users/${userId}/companies`;
  await user('POST', `${own}/${companyId}/join-request`, { password: 'his own' });
  expect((await user('GET', `/i-users/${userId}/companies`)).body).toMatchObject([
    { status: 'pending-join-approval', name: 'Shree Ganesh Traders', city: 'Mumbai', pancard: '', address: '' },
  ]);
  const login = async (password: string) => (await user('POST', `${own}/${companyId}/login`, { password })).status;
  expect(await login('his own')).toBe(403);

  const [, who, url] = /^(.* asks to join .*)\. To let them in, open (\/join\/\w{64})$/m.exec(
    backend.lines.join('\n'),
  )!;
  expect(who).toBe(`Asha Rao (${phone}) asks to join Shree Ganesh Traders`);
  const open = (method: 'GET' | 'POST', address = url) => backend.server.inject({ method, url: address });
  // The applicant is not let in by opening the link, nor by a made-up link.
  expect((await open('GET')).body).toContain(who);
  expect((await open('POST', `/join/${'0'.repeat(64)}`)).statusCode).toBe(404);
  expect(await login('his own')).toBe(403);
  expect((await open('POST')).statusCode).toBe(200);
  expect([await login('secret'), await login('his own')]).toEqual([422, 200]);
  expect((await open('POST')).statusCode).toBe(404);
  expect((await user('GET', own)).body).toMatchObject([{ status: 'active', address: expect.stringMatching(/./) }]);
});

test('branches are updated field by field; the main one is listed first and cannot be deleted', async () => {
  const { company, branchId } = opened;
  const { branchData } = registration('');
  await company('POST', '~/i-branch', { ...branchData, name: 'Pune Depot', city: 'Pune' });
  const [main, depot] = (await company('GET', '~/i-branches')).body;
  expect([main.id, depot.name]).toEqual([branchId, 'Pune Depot']);

  await company('PUT', `~/i-branches/${depot.id}`, { name: 'Pune Store' });
  expect((await company('GET', '~/i-branches')).body[1]).toEqual({ ...depot, name: 'Pune Store' });
  await company('PUT', `~/i-branches/${depot.id}`, { deleted: true });
  expect((await company('PUT', `~/i-branches/${depot.id}`, { name: 'Pune Depot' })).status).toBe(404);
  expect((await company('PUT', `~/i-branches/${branchId}`, { deleted: true })).status).toBe(422);
  expect((await company('GET', '~/i-branches')).body).toEqual([main]);
});

test('a new account has its opening balance, and is listed after the default ones', async () => {
  const { company } = opened;
  const groups = (await company('GET', '~/account-groups')).body;
  const group = groups.find(({ path }: { path: string }) => path.endsWith('bank-accounts'));
  const { body: account } = await company('POST', '~/accounts', {
    name: 'Axis Current',
    accountGroupId: group.id,
    isDebit: false,
    isDefault: group.isDefault,
    balance: '1200.505',
    balanceDate: '2026/04/01',
  });
  expect(account).toMatchObject({ balance: 1200.51, isDebit: false, balanceDate: '2026-04-01T00:00:00.000Z' });
  expect((await company('GET', `~/accounts/${account.id}/balance`)).body).toEqual({ currentBalance: -1200.51 });
  const listed = (await company('GET', '~/accounts/bank-accounts')).body.map(({ name }: { name: string }) => name);
  expect(listed).toEqual(['Bank Account', 'Axis Current']);
  expect((await company('GET', '~/accounts/page/1?searchText=axis&searchBy=name')).body.data).toEqual([account]);
});

test('an opening balance is entered or corrected by adding the account once more', async () => {
  const { company, save, money, parties } = await openShop(backend, 'Stationers');
  const [cash] = (await company('GET', '~/accounts/cash-in-hand')).body;
  const [{ accountGroupId }] = (await company('GET', '~/accounts/bank-accounts')).body;
  const add = async (balance: string, fields = {}) => {
    const account = { ...cash, name: 'cash ', balance, balanceDate: '2026-04-01', replaces: [], ...fields };
    const { body } = await company('POST', '~/accounts', account);
    return body.error?.message ?? body;
  };
  expect(await add('43250', { accountGroupId })).toBe(
    'Cash is there already, under Cash-in-Hand. Choose that group to enter its balance, or another name for a new account',
  );
  const opened = { ...cash, balance: 43250, balanceDate: '2026-04-01T00:00:00.000Z' };
  expect(await add('43250')).toEqual(opened);
  const isOpened = (stored: string, entered: string) =>
    `Cash is there already. Its opening balance is Rs. ${stored}. Press ADD again to replace it with Rs. ${entered}`;
  expect(await add('500')).toBe(isOpened('43,250.00 Dr', '500.00 Dr'));
  expect(await add('43250', { isDebit: false })).toBe(isOpened('43,250.00 Dr', '43,250.00 Cr'));
  expect(await add('0', { replaces: [{ balance: 43250 }] })).toEqual({ ...opened, balance: 0 });
  const isTaken = 'Cash is there already. Please choose another name';
  expect(await add('0')).toBe(isTaken);
  expect(await add('500', { replaces: undefined })).toBe(isTaken);
  await save('payment', money(parties[0], [], 0, 50));
  expect(await add('500')).toBe(isOpened('0.00 Dr', '500.00 Dr'));

  // An owner has put the bank account into the wrong group, and enters it again.
  const canara = { name: 'Canara Bank', isDefault: false };
  const { id } = await add('500', canara);
  // A loan from the same bank must not take the place of the bank account.
  expect(await add('9000', { ...canara, accountGroupId })).toMatch('or another name for a new account');
  expect(await add('500', { ...canara, accountGroupId })).toMatchObject({ id, accountGroupId, balance: 500 });
  // Without a balance, nothing shows that both are the same: shops pay interest, and get some.
  const interest = { name: 'Interest', isDefault: false };
  await add('0', interest);
  expect(await add('0', { ...interest, accountGroupId })).toMatch('Interest is there already');
});

test('an opening balance goes to the right account if an older version has stored two with different quotes', async () => {
  const { company } = await backend.openCompany('Drapers');
  const [bank] = (await company('GET', '~/accounts/bank-accounts')).body;
  const add = async (name: string, balance: string) =>
    (await company('POST', '~/accounts', { ...bank, name, balance, balanceDate: '2026-04-01', replaces: [] })).body;
  await add("Men's Wear", '0');
  const { id } = await add('Mens Wear', '0');
  const db = new Database(backend.dataDir);
  db.update('accounts', { name: 'Men’s Wear' }, { id });
  db.close();
  expect(await add('Men’s Wear', '500')).toMatchObject({ id, balance: 500 });
});

test('the online store needs a name that is not taken, and keeps it when it is closed', async () => {
  const { company, user, userId } = opened;
  const other = await backend.openCompany('Other Store');
  const listed = async () => (await user('GET', `/i-users/${userId}/companies`)).body[0];

  await company('PUT', '~/e-shop/enable');
  expect(await listed()).not.toHaveProperty('eShopPathName');
  expect((await company('PUT', '~/update-e-shop', { name: 'rao' })).body).toEqual({ success: true });
  expect((await other.company('PUT', '~/update-e-shop', { name: 'Rao' })).status).toBe(422);
  expect((await listed()).eShopPathName).toBe('rao');
  await company('PUT', '~/e-shop/disable');
  expect(await listed()).toMatchObject({ eShopPathNameDeleted: 'rao' });
  expect(await listed()).not.toHaveProperty('eShopPathName');
});

test.each([
  ['PUT', '~', { name: ' ' }, 'Company name cannot be empty'],
  ['PUT', '~', { printName: 'x'.repeat(101) }, 'Print name can have at most 100 characters'],
  ['POST', '~/i-branch', {}, 'Branch name cannot be empty'],
  ['POST', '~/accounts', { name: 'Rent', accountGroupId: 'x', balance: '1,200' }, 'Opening balance is not a number'],
  [
    'POST',
    '~/accounts',
    { name: 'Rent', accountGroupId: 'x', balanceDate: '31-12' },
    'Date of the opening balance is not a date',
  ],
  [
    'POST',
    '~/accounts',
    { name: 'Rent', accountGroupId: 'x', balanceDate: '2026-02-30' },
    'Date of the opening balance is not a date',
  ],
  [
    'POST',
    '~/accounts',
    { name: 'Rent', accountGroupId: 'x', balanceDate: '9999-12-31T23:59:59.999Z' },
    'Date of the opening balance has to lie between 1900 and 2199',
  ],
  ['POST', '/i-users/sign-in-user-mobile', { phone: { toString: 1 } }, 'This form could not be read'],
  ['POST', '~/item-groups', { roundOff: JSON.parse('['.repeat(99) + ']'.repeat(99)) }, 'This form could not be read'],
  ['POST', '~/item-groups', { roundOff: Array(5001).fill({}) }, 'Please send at most 5000 entries at once'],
  ['POST', '~/item-groups', { rateCode: { formula: 'x'.repeat(5000) } }, 'Rate code is too long'],
  [
    'POST',
    '~/item-groups',
    { itemAttributeConfig: { attributeOrder: Array.from({ length: 101 }, (_, index) => index) } },
    'Please choose at most 100 attributes',
  ],
  ['PUT', '~/update-e-shop', { name: 'a/b' }, 'The shop name can hold letters, digits and "-" only'],
] as const)('%s %s with %j is refused: %s', async (method, path, body, message) => {
  const reply = await opened.company(method, path, body);
  expect(reply).toMatchObject({ status: 422, body: { error: { name: 'ValidationError', message, statusCode: 422 } } });
});

test.each([
  ['rows', { roundOff: Array(5000).fill(Array(30).fill(0)) }],
  ['levels', `${'['.repeat(200_000)}${']'.repeat(200_000)}`],
])('a body with more %s than any form has is refused before it is parsed', async (_what, body) => {
  const { companyId, companyToken: authorization } = opened;
  const url = `/api/i-companies/${companyId}/item-groups`;
  const headers = { authorization, 'content-type': 'application/json' };
  const reply = await backend.server.inject({ method: 'POST', url, headers, payload: body });
  expect(reply.json().error).toMatchObject({ statusCode: 413, message: 'This is too large to be sent' });
});
