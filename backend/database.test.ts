import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterAll, expect, test } from 'vitest';

import { Database } from './database';

const dataDir = mkdtempSync(join(tmpdir(), 'pavora-'));
afterAll(() => rmSync(dataDir, { recursive: true, force: true }));

test('a data folder of a newer version is refused', () => {
  const db = new Database(dataDir);
  db.run('PRAGMA user_version = 99');
  db.close();
  expect(() => new Database(dataDir)).toThrow('The data folder belongs to a newer version of Pavora');
});
