import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterAll, expect, test } from 'vitest';

import { Database } from './database';
import { FIRST_STEP } from './schema';

const dataDir = mkdtempSync(join(tmpdir(), 'pavora-'));
afterAll(() => rmSync(dataDir, { recursive: true, force: true }));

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

test('half an emoji ends no backend, neither a new one nor one that was stored before', () => {
  const folder = join(dataDir, 'emoji');
  const before = new Database(folder);
  before.run('PRAGMA foreign_keys = OFF');
  const share = { companyId: '', contentType: 'Catalogue', createdAt: '' };
  before.insert('shares', { ...share, id: 'stored', urlKey: 'stored' });
  before.run(`UPDATE shares SET settings = '{"name":"Diwali \\ud83e"}'`);
  before.run(`PRAGMA user_version = ${FIRST_STEP + 1}`);
  before.close();

  const db = new Database(folder);
  db.run('PRAGMA foreign_keys = OFF');
  db.insert('shares', { ...share, id: 'new', urlKey: 'new', settings: JSON.stringify({ name: 'Diwali \ud83e' }) });
  expect(db.all("SELECT settings ->> 'name' AS name FROM shares")).toEqual(Array(2).fill({ name: 'Diwali \ufffd' }));
  db.close();
});
