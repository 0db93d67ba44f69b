import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { issueToken } from '../../backend/auth';
import { Database } from '../../backend/database';
import { addUser, introduceUser } from '../../backend/resources/signIn';
import { addLargeCompany } from '../../backend/sample/largeCompany';

export interface LargeBooks {
  dataDir: string;
  companyId: string;
  /** Access token of the company, for requests to the backend. */
  token: string;
}

/** Phone number of the company's user, for measurements that sign in through the app. */
export const PHONE = '9000000001';
export const PASSWORD = 'bench-books';

/** Creates a data folder with one large company. 100,000 vouchers take some minutes. */
export const fillBooks = (size: Parameters<typeof addLargeCompany>[3]): LargeBooks => {
  const dataDir = mkdtempSync(join(tmpdir(), 'pavora-books-'));
  const db = new Database(dataDir);
  const { id: userId } = addUser(db, PHONE);
  introduceUser(db, userId, 'Asha Rao', '');
  const companyId = addLargeCompany(db, userId, PASSWORD, size);
  const token = issueToken(db, { kind: 'company', userId, companyId });
  db.close();
  return { dataDir, companyId, token };
};
