import { copyFileSync, mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import Libsql from 'libsql';
import { afterAll, expect, test } from 'vitest';

import { Database, UnusableFolder } from './database';
import { FIRST_STEP, schema } from './schema';
import { removeFolder, startBackend } from './testing';
import { openShop } from './vouchers/testing';

const dataDir = mkdtempSync(join(tmpdir(), 'pavora-'));
afterAll(() => removeFolder(dataDir));

test.each([
  [99, 'The data folder belongs to a newer version of Pavora'],
  [6, 'The data folder is from before the first release of Pavora'],
])('a data folder of version %d is refused', (version, sentence) => {
  const folder = join(dataDir, String(version));
  const db = new Database(folder);
  db.run(`PRAGMA user_version = ${version}`);
  db.close();
  expect(() => new Database(folder)).toThrow(sentence);
});

test('a data folder that cannot be written is refused', () => {
  const file = join(dataDir, 'file');
  writeFileSync(file, '');
  expect(() => new Database(file)).toThrow(UnusableFolder);
});

test('after a backend has stopped, its database file alone is complete', async () => {
  const backend = startBackend();
  await backend.openCompany('Rao Textiles');
  const folder = join(dataDir, 'copy');
  mkdirSync(folder);
  await backend.server.close();
  copyFileSync(join(backend.dataDir, 'pavora.db'), join(folder, 'pavora.db'));
  const copy = new Database(folder);
  expect(copy.all('SELECT name FROM companies')).toEqual([{ name: 'Rao Textiles' }]);
  copy.close();
  await backend.stop();
});

test('a data folder is not upgraded while an older version is running on it', () => {
  const folder = join(dataDir, 'running');
  mkdirSync(folder);
  const older = new Libsql(join(folder, 'pavora.db'));
  older.exec(`PRAGMA journal_mode = WAL; ${schema[0]} PRAGMA user_version = ${FIRST_STEP}`);
  expect(() => new Database(folder)).toThrow('An older version of Pavora is running on the data folder');
  expect(older.prepare('PRAGMA user_version').get()).toMatchObject({ user_version: FIRST_STEP });
  older.close();
});

test('a data folder with stored replies from before requests were numbered can be opened', () => {
  const folder = join(dataDir, 'answers');
  mkdirSync(folder);
  const before = new Libsql(join(folder, 'pavora.db'));
  before.exec(`${schema[0]} PRAGMA user_version = ${FIRST_STEP};
    INSERT INTO lastAnswers VALUES ('plain', 1, '{"id":"s1"}'), ('numbered', 1, '{"number":7,"made":{"id":"s2"}}')`);
  before.close();

  const db = new Database(folder);
  expect(db.all('SELECT key, number, made FROM keyedRequests')).toEqual([{ key: 'numbered', number: 7, made: '"s2"' }]);
  db.close();
});

test('an upgrade links each line of an old note to the line of the bill with the same price', async () => {
  const backend = startBackend();
  const { save, bill, company, item } = await openShop(backend);
  const line = (qty: number, unitPrice: number, lineAmount: number) => ({
    itemId: item.id,
    qty,
    unitPrice,
    lineAmount,
  });
  const lines = (...itemList: object[]) => ({ ...bill(100), itemList });
  // An offer of "10 + 1 free", with the free piece on the first line.
  const { body: sale } = await save('sales', lines(line(1, 2500, 0), line(10, 2500, 25_000), line(5, 2000, 10_000)));
  const returned = lines(line(2, 2000, 3600), line(4, 2500, 9000), line(1, 2500, 0));
  const numbered = returned.itemList.map((each) => ({ ...each, indexNo: 2 }));
  const { body: note } = await save('credit', { ...returned, itemList: numbered, refVoucherId: sale.id });

  const books = new Libsql(join(backend.dataDir, 'pavora.db'));
  books.exec(`UPDATE vouchers SET record = json_remove(record, '$.itemList[0].indexNo', '$.itemList[1].indexNo',
    '$.itemList[2].indexNo')`);
  books.exec(schema.find((step) => String(step).includes('linesBefore')) as string);
  books.close();
  const numbersOf = async ({ id }: { id: string }) =>
    (await company('GET', `~/vouchers/${id}`)).body.itemList.map(({ indexNo }: { indexNo: number }) => indexNo);
  expect([await numbersOf(sale), await numbersOf(note)]).toEqual([
    [1, 2, 3],
    [3, 2, 1],
  ]);
  await backend.stop();
});

test('an upgrade finds out for which party a bill was shared, but not for receipts, which may have moved', async () => {
  const backend = startBackend();
  const { company, branchId, save, bill, money, parties } = await openShop(backend);
  const [party, other] = parties;
  const saved = [await save('sales', bill(100)), await save('receipt', money(party, [], 0, 50))];
  const voucherIds = saved.map(({ body }) => body.id);
  const shareData = [{ id: '', name: 'UNKNOWN', phone: '9844444446' }];
  await company('POST', '~/vouchers/share', { voucherIds, shareData });

  const books = new Libsql(join(backend.dataDir, 'pavora.db'));
  const step = schema.find((sql) => String(sql).includes('ADD COLUMN partyAccountId')) as string;
  books.exec(`UPDATE shares SET partyAccountId = NULL; ${step.slice(step.indexOf('UPDATE shares'))}`);
  books.close();
  const countReadersAfter = async (id: string, type: string, correction: object) => {
    await company('PUT', `~/i-branches/${branchId}/vouchers/${id}/${type}`, correction);
    return (await company('GET', `~/vouchers/${id}/share-status`)).body.length;
  };
  expect([
    await countReadersAfter(voucherIds[0], 'sales', { party: bill(100, other).party }),
    await countReadersAfter(voucherIds[1], 'receipt', money(other, [], 0, 50)),
  ]).toEqual([0, 1]);
  await backend.stop();
});

test('half an emoji does not crash the backend, whether it is new or was stored before', () => {
  const folder = join(dataDir, 'emoji');
  mkdirSync(folder);
  // A folder to which only the first schema step has been applied.
  const before = new Libsql(join(folder, 'pavora.db'));
  before.exec(`PRAGMA foreign_keys = OFF; ${schema[0]} PRAGMA user_version = ${FIRST_STEP};
    INSERT INTO shares (id, urlKey, companyId, contentType, createdAt, settings)
    VALUES ('stored', 'stored', '', 'Catalogue', '', '{"name":"Diwali \\ud83e"}')`);
  before.close();

  const db = new Database(folder);
  db.run('PRAGMA foreign_keys = OFF');
  const share = { companyId: '', contentType: 'Catalogue', createdAt: '' };
  db.insert('shares', { ...share, id: 'new', urlKey: 'new', settings: JSON.stringify({ name: 'Diwali \ud83e' }) });
  expect(db.all("SELECT settings ->> 'name' AS name FROM shares")).toEqual(Array(2).fill({ name: 'Diwali \ufffd' }));
  db.close();
});
