import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterAll, expect, test } from 'vitest';

import { Database } from './database';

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
