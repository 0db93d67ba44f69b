import { afterAll, expect, test, vi } from 'vitest';

import { Database } from './database';
import { startBackend } from './testing';

const backend = startBackend();
afterAll(backend.stop);

const askForPassword = async (phone: string): Promise<string> => {
  const { body } = await backend.anyone('POST', '/i-users/sign-in-user-mobile', { phone, testing: true });
  return body.smsId.otp;
};
const verify = (phone: string, otpToken: string, more = {}) =>
  backend.anyone('POST', '/i-users/sign-in-user-mobile-verification', { phone, otpToken, ...more });
const wrong = (otp: string) => (otp === '000000' ? '000001' : '000000');
const refused = { status: 422, body: { error: { message: 'Wrong OTP entered. Please enter again!!' } } };

test('a one-time password works once, even if strangers have requested it again meanwhile', async () => {
  const otp = await askForPassword('9811111111');
  for (let others = 0; others < 5; others += 1) expect(await askForPassword('9811111111')).toBe(otp);
  expect((await verify('9811111111', otp)).body.accessToken.id).toMatch(/^\w+$/);
  expect(await verify('9811111111', otp)).toMatchObject(refused);
});

test('a one-time password works again only when the same sign-in is repeated, which saves the latest name', async () => {
  const phone = '9811100001';
  const { body } = await backend.anyone('POST', '/i-users/sign-in-user-mobile', { phone, testing: true });
  const verify = async (name: string, key?: string) => {
    const verification = { phone, otpToken: body.smsId.otp, name };
    const reply = await backend.anyone('POST', '/i-users/sign-in-user-mobile-verification', verification, key);
    return reply.status === 200 ? reply.body.iUser.name : reply.status;
  };
  const replies = [];
  for (const key of ['mine.1', 'mine.2', 'other.1', undefined]) replies.push(await verify(`Asha ${key}`, key));
  expect(replies).toEqual(['Asha mine.1', 'Asha mine.2', 422, 422]);
});

test('a sign-out ends only the tokens of its own sign-in', async () => {
  const { phone, user, userId, company } = await backend.openCompany();
  const other = await backend.signIn({ phone });
  const statuses = async () => [
    (await user('GET', `/i-users/${userId}/companies`)).status,
    (await company('GET', '~/i-branches')).status,
    (await other.user('GET', `/i-users/${userId}/companies`)).status,
  ];
  expect(await statuses()).toEqual([200, 200, 200]);
  await user('POST', '/i-users/sign-out-user-mobile');
  expect(await statuses()).toEqual([401, 401, 200]);
});

test.each<[string, (opened: Awaited<ReturnType<typeof backend.openCompany>>) => unknown]>([
  ['the sign-out', ({ user }) => user('POST', '/i-users/sign-out-user-mobile')],
  [
    'a new company password',
    ({ user, userId, companyId }) =>
      user('PUT', `/i-users/${userId}/companies/${companyId}/password`, { password: 'newer' }),
  ],
  [
    'the end of the membership',
    ({ userId }) => {
      const db = new Database(backend.dataDir);
      db.run('DELETE FROM memberships WHERE userId = ?', [userId]);
      db.close();
    },
  ],
])('%s ends the token of the company and the key of its item search', async (_what, end) => {
  const opened = await backend.openCompany();
  const { company, companyId } = opened;
  const { apiKey } = (await company('GET', '~/algolia-api-key')).body;
  const statuses = async () => {
    const headers = { 'x-algolia-api-key': apiKey };
    const payload = { query: '', page: 0, filters: `iCompanyId:${companyId}` };
    const found = await backend.server.inject({ method: 'POST', url: '/1/indexes/items/query', headers, payload });
    return [(await company('GET', '~/i-branches')).status, found.statusCode];
  };
  expect(await statuses()).toEqual([200, 200]);
  await end(opened);
  expect(await statuses()).toEqual([401, 403]);
});

test('a sign-in ends when neither it nor its company has been used for 30 days', async () => {
  const { user, userId, company } = await backend.openCompany();
  const start = Date.now();
  const after = (days: number) => vi.useFakeTimers({ now: start + days * 24 * 60 * 60_000, toFake: ['Date'] });
  for (const day of [20, 40, 60]) {
    after(day);
    expect((await company('GET', '~/i-branches')).status).toBe(200);
  }
  expect((await user('GET', `/i-users/${userId}/companies`)).status).toBe(200);
  after(91);
  expect((await company('GET', '~/i-branches')).status).toBe(401);
  expect((await user('GET', `/i-users/${userId}/companies`)).status).toBe(401);
  vi.useRealTimers();
});

/** Signs in from the given IP address. */
const from = (remoteAddress: string) => {
  const send = async (path: string, payload: object) =>
    (await backend.server.inject({ method: 'POST', url: `/api/i-users/${path}`, remoteAddress, payload })).json();
  return {
    ask: (phone: string) => send('sign-in-user-mobile', { phone }),
    enter: (phone: string, otpToken: string) => send('sign-in-user-mobile-verification', { phone, otpToken }),
  };
};
const lastOtp = () => backend.lines.at(-1)!.slice(-6);

test('wrong guesses lock out neither the owner of the number nor other people at the same address', async () => {
  const [phone, neighbour] = ['9822222222', '9822222223'];
  const otp = await askForPassword(phone);
  const shop = from('203.0.113.7');
  await shop.ask(phone);
  for (let tries = 0; tries < 10; tries += 1) await shop.enter(phone, wrong(otp));
  const refusal = 'Too many tries. Please ask for a new OTP';
  expect((await shop.enter(phone, otp)).error.message).toBe(refusal);
  for (let number = 0; number < 100; number += 1) await shop.enter(String(9_700_000_000 + number), '000000');
  await shop.ask(neighbour);
  expect(await shop.enter(neighbour, lastOtp())).toHaveProperty('accessToken');
  expect((await verify(phone, otp)).status).toBe(200);
});

test('a new OTP brings new tries where others have used them up', async () => {
  const phone = '9822222224';
  const shop = from('203.0.113.8');
  const guess = async () => {
    await shop.ask(phone);
    for (let tries = 0; tries < 10; tries += 1) await shop.enter(phone, wrong(lastOtp()));
  };
  await guess();
  await shop.ask(phone);
  expect(await shop.enter(phone, lastOtp())).toHaveProperty('accessToken');
  for (let round = 0; round < 3; round += 1) await guess();
  expect((await shop.ask(phone)).error.message).toBe('Too many tries. Please try again in 60 minutes');
  vi.useFakeTimers({ now: Date.now() + 61 * 60_000, toFake: ['Date'] });
  await shop.ask(phone);
  expect(await shop.enter(phone, lastOtp())).toHaveProperty('accessToken');
  vi.useRealTimers();
});

test('strangers who keep guessing all day from several addresses neither find a code nor lock out the owner', async () => {
  const phone = '9822222226';
  const strangers = ['203.0.113.10', '203.0.113.11', '203.0.113.12'].map(from);
  const owner = from('198.51.100.2');
  const ownerSignsIn = async () => {
    await owner.ask(phone);
    expect(await owner.enter(phone, lastOtp())).toHaveProperty('accessToken');
  };
  await ownerSignsIn();
  const start = Date.now();
  let guesses = 0;
  for (let minute = 0; minute < 24 * 60; minute += 20) {
    vi.useFakeTimers({ now: start + minute * 60_000, toFake: ['Date'] });
    for (const { ask, enter } of strangers) {
      while (!(await ask(phone)).error) {
        const code = wrong(lastOtp());
        while ((await enter(phone, code)).error.message === refused.body.error.message) guesses += 1;
      }
    }
  }
  await ownerSignsIn();
  vi.useRealTimers();
  expect(guesses).toBeLessThan(1000);
});

test('a stranger cannot fill the disk with new users', async () => {
  const [stranger, neighbour] = [from('203.0.113.20'), from('203.0.113.21')];
  const ask = (number: number) => stranger.ask(String(9_600_000_000 + number));
  const replies = await Promise.all(Array.from({ length: 300 }, (_, number) => ask(number)));
  expect(replies.filter(({ error }) => error?.message === 'Too many tries. Please try again in a minute')).toHaveLength(
    100,
  );
  expect(await neighbour.ask('9600000000')).toHaveProperty('iUser');
});

test('a stranger who keeps guessing from another address never locks out the owner', async () => {
  const phone = '9822222225';
  const [stranger, owner] = [from('203.0.113.9'), from('198.51.100.1')];
  const start = Date.now();
  for (let minute = 0; minute < 20; minute += 5) {
    vi.useFakeTimers({ now: start + minute * 60_000, toFake: ['Date'] });
    while (!(await stranger.ask(phone)).error) {
      for (let tries = 0; tries < 10; tries += 1) await stranger.enter(phone, wrong(lastOtp()));
    }
    await owner.ask(phone);
    expect(await owner.enter(phone, lastOtp())).toHaveProperty('accessToken');
  }
  vi.useRealTimers();
});

test('a one-time password is valid for at least ten minutes, and expires even if strangers keep requesting it', async () => {
  const phone = '9833333333';
  const start = Date.now();
  const askAfter = (minutes: number) => {
    vi.useFakeTimers({ now: start + minutes * 60_000, toFake: ['Date'] });
    return askForPassword(phone);
  };
  const first = await askAfter(0);
  const sentLate = await askAfter(9);
  const next = await askAfter(11);
  expect([sentLate === first, next === first]).toEqual([true, false]);
  await askAfter(18);
  expect((await verify(phone, first)).status).toBe(200);
  expect(await verify(phone, next)).toMatchObject(refused);

  const old = await askAfter(30);
  await askAfter(39);
  await askAfter(49);
  await askAfter(51);
  expect(await verify(phone, old)).toMatchObject(refused);
  vi.useRealTimers();
});

test('the one-time password appears in the terminal, and in the reply only for testers', async () => {
  const { body } = await backend.anyone('POST', '/i-users/sign-in-user-mobile', {
    phone: '9844444444',
    testing: false,
  });
  expect(body).toEqual({ iUser: { id: expect.any(String), phone: '9844444444', name: '' } });
  expect(backend.lines.at(-1)).toMatch(/^One-time password for 9844444444: \d{6}$/);
});

test.each([
  [{}, true],
  [{ origin: 'http://localhost:8081' }, true],
  [{ origin: 'https://localhost.example' }, false],
  [{ host: 'pavora.example' }, false],
  [{ 'x-forwarded-for': '127.0.0.1' }, false],
  [{ forwarded: 'for=127.0.0.1' }, false],
  [{ 'cf-connecting-ip': '127.0.0.1' }, false],
])('with the headers %j, the reply contains the one-time password: %s', async (headers, isTold) => {
  const url = '/api/i-users/sign-in-user-mobile';
  const payload = { phone: '9866666666', testing: true };
  const reply = (await backend.server.inject({ method: 'POST', url, headers, payload })).json();
  expect('smsId' in reply).toBe(isTold);
});

test('a new user with an invite code is listed as a referral of its owner', async () => {
  const host = await backend.signIn();
  const { referralCode } = (await verify(host.phone, await askForPassword(host.phone))).body.iUser;
  const otp = await askForPassword('9855555555');
  // After a mistyped invite code, the user can try again with the same one-time password.
  expect((await verify('9855555555', otp, { name: 'Ravi', referredByCode: 'nobody' })).status).toBe(422);
  await verify('9855555555', otp, { name: 'Ravi', referredByCode: referralCode.toLowerCase() });
  expect((await host.user('GET', `/i-users/${host.userId}/referrals`)).body).toEqual({
    count: 1,
    referredUsers: [{ name: 'Ravi', phone: '9855555555' }],
  });
});

test('a new company password needs a recent sign-in, and ends the old tokens', async () => {
  const { user, userId, companyId, company, phone } = await backend.openCompany();
  const path = `/i-users/${userId}/companies/${companyId}`;
  vi.useFakeTimers({ now: Date.now() + 11 * 60_000, toFake: ['Date'] });
  expect((await user('PUT', `${path}/password`, { password: 'newer' })).status).toBe(403);
  const again = await backend.signIn({ phone });
  expect((await again.user('PUT', `${path}/password`, { password: 'newer' })).body.accessToken.iCompanyId).toBe(
    companyId,
  );
  vi.useRealTimers();
  expect((await company('GET', '~/i-branches')).status).toBe(401);
  expect(await user('POST', `${path}/login`, { password: 'secret' })).toMatchObject({
    status: 422,
    body: { error: { message: 'Invalid Password' } },
  });
  expect((await user('POST', `${path}/login`, { password: 'newer' })).status).toBe(200);
});

test('tries of a company password are limited, even if sent at once, until the user sets a new password', async () => {
  const { user, userId, companyId } = await backend.openCompany();
  const path = `/i-users/${userId}/companies/${companyId}`;
  const login = (password: string) => user('POST', `${path}/login`, { password });
  const tries = await Promise.all(Array.from({ length: 12 }, () => login('guess')));
  const messages = tries.map(({ body }) => body.error.message);
  expect(messages.filter((message) => message === 'Invalid Password')).toHaveLength(10);
  expect((await login('secret')).body.error.message).toMatch(/^Too many tries\. Please try again in \d+ minutes$/);
  await user('PUT', `${path}/password`, { password: 'newer' });
  expect((await login('newer')).status).toBe(200);
});
