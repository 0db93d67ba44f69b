import type { Database } from './database';
import { type ApiError, invalid } from './errors';
import { digest, newOneTimePassword } from './ids';
import { countTry, forgetTry } from './wrongTries';

const LIFE = 10 * 60_000;
/** So many callers can ask for a number at a time and each find his own code valid. */
const VALID_AT_ONCE = 3;

/** Who signs in, and from where. The main app and the party app sign in the same number apart from each other. */
export interface SignIn {
  phone: string;
  app: 'user' | 'party';
  caller: string;
}

const now = () => new Date().toISOString();

/** Makes a new code for the number. It replaces the caller's earlier one, but not the one that the owner waits for. */
export const issueOneTimePassword = (db: Database, signIn: SignIn): string => {
  const code = newOneTimePassword();
  db.run('DELETE FROM oneTimePasswords WHERE expiresAt < ?', [now()]);
  db.run(
    `INSERT OR REPLACE INTO oneTimePasswords (phone, app, caller, codeHash, expiresAt)
     VALUES (:phone, :app, :caller, :codeHash, :expiresAt)`,
    { ...signIn, codeHash: digest(signIn.phone + code), expiresAt: new Date(Date.now() + LIFE).toISOString() },
  );
  return code;
};

/**
 * Uses up the code. A refusal is answered, not thrown: the route hands it on the same way, so that the count of
 * wrong tries is stored.
 */
export const refuseOneTimePassword = (db: Database, signIn: SignIn, code: string): ApiError | undefined => {
  const { phone, app, caller } = signIn;
  // A stranger uses up his own tries, not those of the owner; only many strangers together can stop a number.
  const limits = [
    { of: `code ${app} ${phone} ${caller}`, most: 10 },
    { of: `code ${app} ${phone}`, most: 100 },
    { of: `code ${caller}`, most: 100 },
  ];
  countTry(db, limits);
  const isRight = db
    .all<{ codeHash: string }>(
      `SELECT codeHash FROM oneTimePasswords WHERE phone = ? AND app = ? AND expiresAt > ?
       ORDER BY expiresAt DESC LIMIT ${VALID_AT_ONCE}`,
      [phone, app, now()],
    )
    .some(({ codeHash }) => codeHash === digest(phone + code));
  if (!isRight) return invalid('Wrong OTP entered. Please enter again!!');

  db.run('DELETE FROM oneTimePasswords WHERE phone = ? AND app = ?', [phone, app]);
  forgetTry(db, limits);
  return undefined;
};
