import { afterAll, expect, test, vi } from 'vitest';

import { startBackend } from './testing';
import { registration } from './testCompany';
import { openShop } from './vouchers/testing';

const backend = startBackend();
afterAll(backend.stop);

test('requests with the same key make one record, and each request without a key makes its own', async () => {
  const { company, branchId, bill } = await openShop(backend, 'Unheard');
  const path = `~/i-branches/${branchId}/vouchers/purchase`;
  const numbers = [];
  for (const key of ['a.1', 'a.2', 'b.3', undefined, undefined, 'a.4']) {
    numbers.push((await company('POST', path, bill(70), key)).body.voucherNo);
  }
  expect(numbers).toEqual(['PU-1', 'PU-1', 'PU-2', 'PU-3', 'PU-4', 'PU-1']);

  // Two phones may have begun a sale in the same millisecond, so that both send the same `payloadId`.
  const sell = async (key: string): Promise<string> =>
    (await company('POST', `~/i-branches/${branchId}/vouchers/sales?payloadId=1c1sales`, bill(70), key)).body.voucherNo;
  expect([await sell('phone.1'), await sell('other.1'), await sell('phone.2')]).toEqual(['SA-1', 'SA-2', 'SA-1']);
  // Keys are deleted after a week. A sale that is sent again later is still created only once.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 8 * 24 * 60 * 60 * 1000);
  expect(await sell('phone.3')).toBe('SA-1');
  clock.mockRestore();

  // A refused request creates no record, so the next request with the same key creates one.
  expect((await company('POST', path, {}, 'c.5')).status).toBe(422);
  expect((await company('POST', path, bill(70), 'c.6')).body.voucherNo).toBe('PU-5');

  // If the record has been deleted since, a repeated request creates a new one.
  const make = async (key: string): Promise<string> => (await company('POST', path, bill(70), key)).body.id;
  await company('DELETE', `~/vouchers/${await make('d.7')}`);
  expect((await company('GET', `~/vouchers/${await make('d.8')}`)).status).toBe(200);
});

test('sending a sale again after it has been corrected returns the corrected sale', async () => {
  const { company, branchId, bill } = await openShop(backend, 'Present');
  const path = `~/i-branches/${branchId}/vouchers`;
  const { body: sale } = await company('POST', `${path}/sales`, bill(70), 'a.1');
  const { body: corrected } = await company('PUT', `${path}/${sale.id}/sales`, bill(700), 'other.2');
  expect(corrected.billFinalAmount).toBeGreaterThan(sale.billFinalAmount);
  expect((await company('POST', `${path}/sales`, bill(70), 'a.3')).body).toEqual(corrected);
});

test('a request that arrives late does not undo a newer one', async () => {
  const { company, parties } = await openShop(backend, 'Late');
  const [{ id }] = parties;
  const setDays = (creditDays: number, key?: string) =>
    company('PUT', `~/business/${id}/update-credit-days`, { creditDays }, key);
  const daysNow = async () => (await company('GET', `~/party-profile/${id}`)).body.creditDays;
  await setDays(45, 'phone.2');
  expect((await setDays(30, 'phone.1')).status).toBe(409);
  expect(await daysNow()).toBe(45);
  // After a refusal the user assumes that nothing has changed. An older request that arrives late must not be carried
  // out.
  expect((await setDays(1.5, 'phone.4')).status).toBe(422);
  expect((await setDays(30, 'phone.3')).status).toBe(409);
  // Another phone numbers its requests separately.
  await setDays(60, 'other.1');
  expect(await daysNow()).toBe(60);
});

test('a correction that arrives late does not undo one that another phone has made since', async () => {
  const { company, branchId, bill, save } = await openShop(backend, 'Corrections');
  const { body: sale } = await save('sales', bill(70));
  const correct = async (narration: string, key: string, replaces: string) => {
    const path = `~/i-branches/${branchId}/vouchers/${sale.id}/sales?replaces=${replaces}`;
    return (await company('PUT', path, { narration }, key)).status;
  };
  expect(await correct('By cheque', 'phone.1', '')).toBe(200);
  expect(await correct('By card', 'other.1', '')).toBe(422);
  expect((await company('GET', `~/vouchers/${sale.id}`)).body.narration).toBe('By cheque');
  // The other phone may replace a correction that it has seen, and one that it has sent itself.
  expect(await correct('By card', 'other.2', 'phone.1')).toBe(200);
  expect(await correct('In cash', 'other.3', 'phone.1')).toBe(200);
});

test('the picture that was chosen last is shown, even if an earlier one arrives after it', async () => {
  const { company, parties } = await openShop(backend, 'Pictured');
  const [{ id }] = parties;
  for (const number of [1, 3, 2]) {
    const picture = { name: 'logo', url: `/files/${number}`, fileType: 'image/png' };
    await company('POST', `~/parties/${id}/image`, picture, `phone.${number}`);
  }
  const profile = (await company('GET', `~/party-profile/${id}`)).body;
  expect(JSON.stringify(profile)).toContain('/files/3');
});

test('sharing that arrives late does not reopen closed access, and a picture sent twice is added once', async () => {
  const { company, item, save, bill } = await openShop(backend, 'Shared');
  const { body: sale } = await save('sales', bill(70));
  const request = { voucherIds: [sale.id], shareData: [{ id: '', name: 'UNKNOWN', phone: '9820012345' }] };
  const [{ id }] = (await company('POST', '~/vouchers/share', request, 'phone.2')).body;
  await company('PUT', `~/status/${id}/access`, { accessEnabled: false }, 'phone.3');
  expect((await company('POST', '~/vouchers/share', request, 'phone.1')).status).toBe(409);
  expect((await company('GET', `~/vouchers/${sale.id}/share-status`)).body).toMatchObject([{ accessEnabled: false }]);

  const picture = { name: 'front', url: '/files/1', fileType: 'image/png' };
  for (const key of ['p.4', 'p.5']) await company('POST', `~/items/${item.id}/images`, [picture], key);
  expect((await company('GET', `~/items/${item.id}/details`)).body.images).toHaveLength(1);
});

test('a key counts only for the company that has sent it', async () => {
  const [shop, other] = [await openShop(backend, 'Mine'), await openShop(backend, 'Yours')];
  const add = ({ company }: typeof shop) => company('POST', '~/item-tags', { name: 'New', bgColor: '#FFFFFF' }, 'k.1');
  const ids = [await add(shop), await add(shop), await add(other)].map(({ body }) => body.id);
  expect(ids).toEqual([expect.any(String), ids[0], expect.not.stringContaining(ids[0])]);
});

test('a key sent to another route makes a new record, and searches ignore keys', async () => {
  const [shop, other] = [await openShop(backend, 'Asked'), await openShop(backend, 'Curious')];
  await shop.company('POST', '~/item-tags', { name: 'New', bgColor: '#FFFFFF' }, 'k.1');
  expect((await shop.company('POST', '~/item-attributes', { name: 'Size' }, 'k.2')).body.name).toBe('Size');

  const search = async ({ company, companyId }: typeof shop) => {
    const { apiKey } = (await company('GET', '~/algolia-api-key')).body;
    const { hits } = (
      await backend.server.inject({
        method: 'POST',
        url: '/1/indexes/items/query',
        headers: { 'x-algolia-api-key': apiKey, 'idempotency-key': 's.1' },
        payload: { query: 'Shirt', page: 0, filters: `iCompanyId:${companyId}` },
      })
    ).json();
    return hits.map(({ id }: { id: number }) => id);
  };
  expect([await search(shop), await search(other)]).toEqual([[shop.item.id], [other.item.id]]);
});

test('sending a new ledger account again asks before it undoes a correction from another phone', async () => {
  const { company } = await backend.openCompany('Corrected Elsewhere');
  const [{ accountGroupId }] = (await company('GET', '~/accounts/bank-accounts')).body;
  const add = async (name: string, balance: number, seen: number[], key?: string) => {
    const replaces = seen.map((former) => ({ balance: former }));
    const account = { name, accountGroupId, isDebit: true, balance, balanceDate: '2026-04-01', replaces };
    const { body } = await company('POST', '~/accounts', account, key);
    return body.error?.message ?? body.balance;
  };
  expect([await add('Axis', 400, [], 'a.1'), await add('Axis', 500, [400], 'a.2')]).toEqual([400, 500]);
  const isCorrected = (stored: string) =>
    `Axis is there already. Its opening balance is Rs. ${stored} Dr. Press ADD again to replace it with Rs. 500.00 Dr`;
  await add('Axis', 700, [500]);
  expect(await add('Axis', 500, [400, 500], 'a.3')).toBe(isCorrected('700.00'));
  await add('Axis', 0, [700]);
  expect(await add('Axis Bank', 500, [400, 500, 700], 'a.4')).toBe(isCorrected('0.00'));
  expect(await add('Axis Bank', 500, [400, 500, 700, 0], 'a.5')).toBe(500);
});

test('sending a ledger account, a transporter or a company again saves the latest values', async () => {
  const { company, user, userId, parties } = await openShop(backend, 'Corrected');
  const [kavya, anand] = parties;
  const addCarrier = async (name: string) =>
    (
      await company('POST', '~/business-profile', {
        businessData: { name, relationType: 'transporter', gstBusinessType: 'regular', state: 'Maharashtra' },
        accountData: { isDebit: true, balance: 0, balanceDate: '2026-04-01' },
        primaryContactData: { id: null, name: 'Ravi', phone: '9876543210' },
      })
    ).body;
  const [third, carrier] = [await addCarrier('TCI'), await addCarrier('VRL')];
  for (const [index, { id }] of [anand, third, carrier].entries()) {
    await company('PUT', `~/businesses/${kavya.id}/transporters`, { id, name: 'Carrier' }, `t.${index}`);
  }
  const { transporterIds } = (await company('GET', `~/party-profile/${kavya.id}`)).body;
  expect(transporterIds).toEqual([{ id: carrier.id, name: 'Carrier' }]);

  const [{ accountGroupId }] = (await company('GET', '~/accounts/cash-in-hand')).body;
  const account = { accountGroupId, balance: '10', balanceDate: '2026-04-01' };
  const { body: first } = await company('POST', '~/accounts', { ...account, name: 'Rnet' }, 'k.1');
  const { body: second } = await company('POST', '~/accounts', { ...account, name: 'Rent', balance: '20' }, 'k.2');
  expect(second).toMatchObject({ id: first.id, name: 'Rent', balance: 20 });
  // Otherwise the balance would be in both accounts.
  const { body: refused } = await company('POST', '~/accounts', { ...account, name: 'Cash', replaces: [] }, 'k.3');
  expect(refused.error.message).toMatch('Enter the right one for Rent first');
  const correct = async (name: string, balance: string, key: string) =>
    (await company('POST', '~/accounts', { ...account, name, balance, replaces: [{ balance: '10' }] }, key)).status;
  expect(await correct('Cash', '10', 'o.1')).toBe(200);
  expect(await correct('Petty Cash', '10', 'o.2')).toBe(422);
  expect([await correct('Cash', '0', 'o.3'), await correct('Cash', '0', 'o.4')]).toEqual([200, 200]);

  const register = (name: string, key: string) =>
    user('POST', `/i-users/${userId}/companies/register/`, registration(name), key);
  const { body: made } = await register('Rao Silsk', 'c.3');
  const { body: again } = await register('Rao Silks', 'c.4');
  expect(again.createdCompany).toMatchObject({ id: made.createdCompany.id, name: 'Rao Silks' });
  const company2 = backend.as(again.accessToken.id, made.createdCompany.id);
  expect((await company2('GET', '~/i-branches')).body).toHaveLength(1);
});
