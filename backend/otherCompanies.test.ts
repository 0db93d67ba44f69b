import { isEqual, mapValues, uniq } from 'es-toolkit';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { Database } from './database';
import { type Send, startBackend } from './testing';
import { openShop } from './vouchers/testing';

// Two companies enter the same records. Whatever the first one requests, the answer must not depend on the second one,
// and an id of the second one's records must count as unknown.

const backend = startBackend();
const db = new Database(backend.dataDir);
afterAll(async () => {
  db.close();
  await backend.stop();
});

type Method = Parameters<Send>[0];
type Shop = Awaited<ReturnType<typeof openShop>>;

/** All routes that a company's token opens. */
const routes: { method: Method; path: string }[] = [];
backend.server.addHook('onRoute', ({ method, url }) => {
  const path = url.replace('/api/i-companies/:companyId', '~');
  if (path.startsWith('~') && method !== 'HEAD') routes.push({ method: method as Method, path });
});

// Items are the only records that have numbers as ids.
const tables = db.all<{ name: string }>(`
  SELECT t.name FROM sqlite_schema t, pragma_table_info(t.name) c
  WHERE t.type = 'table' AND c.name = 'id' AND (c.type = 'TEXT' OR t.name = 'items')`);

/** The ids of all records by table, the oldest first. */
const readIds = (): Record<string, string[]> =>
  Object.fromEntries(
    tables.map(({ name }) => [name, db.all(`SELECT id FROM ${name} ORDER BY rowid`).map(({ id }) => String(id))]),
  );

/**
 * Requests to a route, as JSON. Every route gets the same fields and picks those that it knows. New records are called
 * `name`. An `:id` in the path may be that of any record, so there are requests for each table.
 */
const requestsTo = (method: Method, path: string, shop: Shop, name: string): string[] => {
  const { parties, item, group, bill, money, userId } = shop;
  const [customer, vendor] = parties;
  const ids = mapValues(readIds(), (all) => all.at(-1));
  const day = '2026-04-01';
  const texts = { name, address: name, comment: name, hsn: name, itemCode: name, partyDesignCode: name };
  const choices = { bgColor: '#ffffff', fileType: 'png', gstBusinessType: 'regular', type: 'ITEM', unit: 'pcs' };
  const fields = {
    ...bill(70),
    ...money(customer, [{ voucher: { id: ids.vouchers }, amount: 0 }], 0, bill(70).billFinalAmount),
    ...texts,
    ...choices,
    accountData: { balanceDate: day },
    accountGroupId: ids.accountGroups,
    accountId: customer.refAccountId,
    attributeConfig: readIds().itemAttributes.slice(-2),
    attributeId: ids.itemAttributes,
    balanceDate: day,
    branchId: ids.branches,
    businessData: { name: `${name} & Sons`, relationType: 'customer', gstBusinessType: 'regular' },
    businessId: customer.id,
    conversationRefId: customer.id,
    eShopVisibility: true,
    financialYear: { startDate: day, endDate: '2027-03-31' },
    iBranchId: ids.branches,
    ifscCode: 'HDFC0000001',
    itemAttributeConfig: { attributeOrder: [ids.itemAttributes] },
    itemAttributes: ['null', ids.itemAttributeValues],
    itemGroupId: group.id,
    itemId: item.id,
    itemIds: [item.id],
    itemgroupId: group.id,
    items: [{ data: {}, qty: '0' }],
    openingStock: [{ refBranchId: ids.branches, qty: 3, qtyPrice: 30 }],
    page: 1,
    partyId: customer.id,
    phone: '9876543210',
    primaryContactData: { name, phone: '9876543210' },
    salesDiscounts: [{ itemgroupId: group.id }],
    segment: 'sales',
    settings: {},
    shareData: [{ id: ids.contacts }],
    tags: [{ id: ids.itemLabels }],
    url: '/files/mine.png',
    userId,
    voucherId: ids.vouchers,
    voucherIds: [ids.vouchers],
  };
  // What `id` stands for depends on the route. The third body also deletes a branch, creates an item from the short
  // form, and dates a voucher after the period below.
  const bodies = [
    { ...fields, id: [item.id] },
    { ...fields, id: ids.contacts },
    { ...fields, id: vendor.id, deleted: true, issueDate: '2026-05-20', unitSellPrice: 1 },
    [{ ...fields, id: ids.itemLabels }],
  ];
  const fill = (id?: string, type?: string) => {
    const values: Record<string, unknown> = { ...fields, id, type, itemIds: `[${item.id}]` };
    return path.replace(/:(\w+)/g, (_, parameter: string) => String(values[parameter]));
  };
  const paths = uniq(Object.values(ids).flatMap((id) => [fill(id, 'receipt'), fill(id, 'sales')]));
  // Ends within a month, because reports read the sums of whole months and subtract what is dated later.
  const period = 'startDate=2020-01-01&endDate=2026-05-15&startTime=2020-01-01&endTime=2026-05-15';
  const query = `${period}&itemIds=${item.id}&voucherIds=${ids.vouchers}&ids=["${ids.vouchers}"]`;
  return paths.flatMap((filled) =>
    (method === 'GET' ? [undefined] : bodies).map((body) => JSON.stringify([method, `${filled}?${query}`, body])),
  );
};

const send = ({ company }: Shop, request: string) => company(...(JSON.parse(request) as Parameters<Send>));

/** Opens a company with records of all kinds. */
const openFilledShop = async (name: string) => {
  const shop = await openShop(backend, name);
  for (const { method, path } of routes.filter((route) => route.method === 'POST')) {
    for (const request of requestsTo(method, path, shop, name)) await send(shop, request);
  }
  return shop;
};

let shop: Shop;
let ownIds: Set<string>;

/** Ids, tokens and times, which differ even if the same request is sent again. */
const NEW_EACH_TIME = /[0-9a-f]{24,}|\d{7,}|\d{4}-[\d-]+T[\d:.]+Z/g;

/** Sends a request and undoes its changes, so that all requests find the same records. Also counts the changed rows. */
const dryRun = async (request: string) => {
  let changes = 0;
  const transaction = vi.spyOn(Database.prototype, 'transaction');
  transaction.mockImplementation(function <Result>(this: Database, work: () => Result) {
    const countChanges = () => this.get<{ count: number }>('SELECT total_changes() AS count')!.count;
    const before = countChanges();
    this.run('BEGIN');
    try {
      return work();
    } finally {
      changes = countChanges() - before;
      this.run('ROLLBACK');
    }
  });
  const reply = JSON.stringify(await send(shop, request));
  transaction.mockRestore();
  return { reply: reply.replace(NEW_EACH_TIME, (text) => (ownIds.has(text) ? text : '')), changes };
};

/** The requests of the first company that find what they name, with the answers before there is another company. */
const requests: { route: string; request: string; answer: Awaited<ReturnType<typeof dryRun>> }[] = [];
/** The ids of the first company's records, each with that of the same record in the other company. */
let idPairs: { table: string; own: string; foreign: string; unknown: string }[];

beforeAll(async () => {
  await backend.server.ready();
  // Makes the ids of items so long that no quantity or price is mistaken for one.
  db.insert('sqlite_sequence', { name: 'items', seq: 7_000_000 });
  shop = await openFilledShop('First');
  const own = readIds();
  ownIds = new Set(Object.values(own).flat());
  for (const { method, path } of routes) {
    const route = `${method} ${path}`;
    // New records get the names that the other company will use, because two companies may use the same names.
    for (const request of requestsTo(method, path, shop, 'Second')) {
      const answer = await dryRun(request);
      // Most of the requests to a route name a record of another kind, or lack a field. These prove nothing.
      if (!/NotFoundError|"messages"/.test(answer.reply)) requests.push({ route, request, answer });
    }
    expect(requests.at(-1)?.route, `add what ${route} requires to the fields in requestsTo`).toBe(route);
  }

  await openFilledShop('Second');
  const all = readIds();
  idPairs = Object.keys(own).flatMap((table) =>
    own[table].map((id, index) => ({
      table,
      own: id,
      foreign: all[table][own[table].length + index],
      unknown: table === 'items' ? '1' : 'f'.repeat(24),
    })),
  );
});

test('what one company enters changes no reply to another', async () => {
  for (const { route, request, answer } of requests) {
    expect((await dryRun(request)).reply, route).toBe(answer.reply);
  }
});

test('a record of another company is treated as if it did not exist', async () => {
  for (const { route, request, answer } of requests) {
    const named = idPairs.filter(({ own }) => request.includes(own));
    // Exchanges each id on its own, and then all, because an address is found only together with its party.
    for (const exchanged of [...named.map((id) => [id]), named]) {
      const answerWith = (kind: 'foreign' | 'unknown') =>
        dryRun(exchanged.reduce((text, id) => text.replaceAll(id.own, id[kind]), request));
      const what = `${route}, ${exchanged.map(({ table }) => table)}`;
      const unknown = await answerWith('unknown');
      // Nothing can be added to a record that does not exist.
      const isInPath = exchanged.some(({ own }) => request.split('?')[0].includes(own));
      if (isInPath) expect(unknown.changes, what).toBe(0);
      // If the answer stays the same, the route ignores this id.
      if (!isEqual(unknown, answer)) expect(await answerWith('foreign'), what).toEqual(unknown);
    }
  }
});

test('an online store shows only the items of its own company', async () => {
  await shop.company('PUT', '~/update-e-shop', { name: 'mine' });
  const { body } = await backend.server.inject('/view/bazrio/mine');
  expect(body).toContain('<p>First</p>');
  expect(body).not.toContain('Second');
});
