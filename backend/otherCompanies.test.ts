import { mapValues } from 'es-toolkit';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { Database } from './database';
import { type Send, startBackend } from './testing';

const backend = startBackend({ withSample: true });
const db = new Database(backend.dataDir);
afterAll(async () => {
  db.close();
  await backend.stop();
});

/** All routes that a company's token opens. */
const routes: { method: 'GET'; path: string }[] = [];
backend.server.addHook('onRoute', ({ method, url }) => {
  const path = url.replace('/api/i-companies/:companyId/', '~/');
  if (path.startsWith('~') && method !== 'HEAD') routes.push({ method: method as 'GET', path });
});

type Id = string | number;

const tables = db.all<{ name: string }>(`
  SELECT t.name FROM sqlite_schema t, pragma_table_info(t.name) c
  WHERE t.type = 'table' AND c.name = 'id' AND t.name NOT LIKE 'voucherWords%'`);
const readTables = () =>
  Object.fromEntries(tables.map(({ name }) => [name, db.all<{ id: Id; companyId?: Id }>(`SELECT * FROM ${name}`)]));

/** The tables of the records that are named in paths. An `:id` may be that of any record. */
const tableOf: Record<string, string> = {
  accountId: 'accounts',
  attributeId: 'itemAttributes',
  branchId: 'branches',
  businessId: 'parties',
  itemId: 'items',
  itemIds: 'items',
  partyId: 'parties',
  userId: 'users',
  voucherId: 'vouchers',
};
const otherParameters = { ifscCode: 'HDFC0000001', page: 1, segment: 'sales', type: 'sales' };

// There are two sample companies. The first one sends the requests. For each table, `own` has the id of one of its
// records, and `foreign` that of one of the other company's.
let company: Send;
let own: Record<string, Id | undefined>;
let foreign: Record<string, Id | undefined>;

beforeAll(async () => {
  await backend.server.ready();
  const { user, userId } = await backend.signIn({ phone: '9999900000' });
  const open = async ({ id }: { id: Id }) => {
    const { body } = await user('PUT', `/i-users/${userId}/companies/${id}/password`, { password: 'secret' });
    return backend.as(body.accessToken.id, String(id));
  };
  const [first, last] = readTables().companies;
  company = await open(first);
  const other = await open(last);
  // A party with an unpaid bill, so that its lists aren't empty.
  const party = db.get<{ id: string; accountId: string }>(
    `SELECT a.partyId AS id, a.id AS accountId FROM vouchers v JOIN accounts a ON a.partyId = v.partyId
     WHERE v.companyId = ? AND v.type = 'sales' AND v.due > 0`,
    [last.id],
  )!;
  await other('POST', '~/internal-note', { conversationRefId: party.id, comment: 'Pays late' });
  const address = { name: 'Shop', address: '12 Market Road', city: 'Mumbai', state: 'Maharashtra', pincode: '400002' };
  await other('POST', `~/businesses/${party.id}/shipping-address`, address);
  const tablesNow = readTables();
  own = mapValues(tablesNow, (rows) => rows[0]?.id);
  const others = mapValues(tablesNow, (rows) => rows.findLast(({ companyId }) => companyId !== first.id)?.id);
  foreign = { ...others, parties: party.id, accounts: party.accountId };
});

const PERIOD = 'startDate=2020-01-01&endDate=2100-01-01&startTime=2020-01-01&endTime=2100-01-01';
/** With these fields, most routes get as far as looking up the record. */
const fields = { name: 'Mine', comment: 'Mine', url: '/files/mine.png', bgColor: '#fff', items: [], itemIds: [1] };

/** Sends a request with the company's own ids, except for those given. */
const send = (method: 'GET', path: string, ids: Record<string, Id | undefined>) => {
  const values: Record<string, unknown> = { ...mapValues(tableOf, (table) => own[table]), ...otherParameters, ...ids };
  const filled = path.replace(/:(\w+)/g, (_, name) => String(values[name]));
  return company(method, `${filled}?${PERIOD}`, method === 'GET' ? undefined : fields);
};

test('no list or report contains a record of another company', async () => {
  const records = Object.values(readTables())
    .flat()
    .filter(({ id, companyId }) => typeof id === 'string' && companyId && companyId !== own.companies);
  for (const { method, path } of routes.filter((route) => route.method === 'GET')) {
    for (const id of path.includes(':id') ? Object.values(own) : ['']) {
      const reply = JSON.stringify(await send(method, path, { id }));
      expect(
        records.filter((row) => reply.includes(String(row.id))),
        path,
      ).toEqual([]);
    }
  }
});

test('a record of another company is treated as if it did not exist', async () => {
  const before = readTables();
  for (const { method, path } of routes) {
    for (const [, name] of path.matchAll(/:(\w+)/g)) {
      // Both companies belong to the same user.
      if (name in otherParameters || name === 'userId') continue;
      expect({ ...tableOf, id: '' }, `add the table of :${name} to tableOf`).toHaveProperty(name);
      for (const table of name === 'id' ? Object.keys(foreign) : [tableOf[name]]) {
        const answerTo = (id?: Id) => send(method, path, { id: own[table], [name]: id });
        const unknown = typeof foreign[table] === 'number' ? 999_999 : 'f'.repeat(24);
        expect(await answerTo(foreign[table]), `${method} ${path}, ${table}`).toEqual(await answerTo(unknown));
      }
    }
  }
  expect(readTables()).toEqual(before);
});
