import { afterAll, expect, test } from 'vitest';

import { registration, startBackend } from './testing';

const backend = startBackend();
afterAll(backend.stop);

test('registration creates all that the first voucher needs', async () => {
  const { company, branchId, userId, user, companyId } = await backend.openCompany();

  const [branch] = (await company('GET', '~/i-branches')).body;
  expect(branch).toMatchObject({ id: branchId, name: 'Primary Location', geoLoc: { lat: 18.95, lng: 72.83 } });
  for (const type of ['sales-accounts', 'purchases-accounts', 'bank-accounts', 'indirect-expenses']) {
    expect((await company('GET', `~/accounts/${type}`)).body, type).toHaveLength(1);
  }
  expect((await company('GET', '~/accounts/cash-in-hand')).body[0]).toMatchObject({ name: 'Cash', balance: 0 });
  expect((await user('GET', `/i-users/${userId}/companies`)).body).toMatchObject([
    { id: companyId, primaryBranchId: branchId, status: 'active', city: 'Mumbai' },
  ]);
});

test('a company token opens no other company', async () => {
  const [own, other] = [await backend.openCompany('Own'), await backend.openCompany('Other')];
  const reply = await own.company('GET', `/i-companies/${other.companyId}/i-branches`);
  expect(reply).toMatchObject({ status: 403, body: { error: { statusCode: 403 } } });
});

test('a like name is answered with the companies that bear it, and creates nothing', async () => {
  const { companyId } = await backend.openCompany('Shree Ganesh Traders');
  const { user, userId } = await backend.signIn();
  const request = { ...registration('SHREE GANESH traders Pvt. Ltd.'), skipSimilarCompanyCheck: false };
  const { body } = await user('POST', `/i-users/${userId}/companies/register/`, request);
  expect(body).toEqual({ similarCompanies: [expect.objectContaining({ id: companyId })] });
  expect((await user('GET', `/i-users/${userId}/companies`)).body).toEqual([]);
});
