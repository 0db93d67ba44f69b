import type { Database } from './database';
import { type ApiError, invalid } from './errors';
import { newOneTimePassword } from './ids';
import { countTry, forgetTry, renewTries } from './wrongTries';

/** Milliseconds for which a code stays valid at least after it has been sent. */
const LIFE = 10 * 60_000;

/** Who signs in, and from where. The main app and the party app have separate sign-ins for the same number. */
export interface SignIn {
  phone: string;
  app: 'user' | 'party';
  caller: string;
  /** Idempotency key, the same each time the app repeats this sign-in. */
  key?: string;
}

const after = (time: number) => new Date(Date.now() + time).toISOString();

/**
 * Each caller has 10 wrong tries for a number, so a stranger cannot use up the owner's tries. Only several callers
 * together can block the number, and not for callers who have signed in with it before.
 */
const limitsOf = ({ phone, app, caller }: SignIn) => [
  { of: `code ${app} ${phone} ${caller}`, most: 10 },
  { of: `code ${app} ${phone}`, most: 30 },
];

/**
 * Returns the latest code if it is still valid for long enough, otherwise a new one. A new code does not invalidate
 * older ones. So a stranger who requests codes for a number neither invalidates nor prolongs the code that its owner is
 * typing.
 */
export const issueOneTimePassword = (db: Database, signIn: SignIn): string => {
  const { phone, app } = signIn;
  renewTries(db, limitsOf(signIn));
  db.run('DELETE FROM oneTimePasswords WHERE expiresAt < ?', [after(0)]);
  const known = db.get<{ code: string }>(
    'SELECT code FROM oneTimePasswords WHERE phone = ? AND app = ? AND expiresAt >= ? AND usedWith IS NULL',
    [phone, app, after(LIFE)],
  );
  if (known) return known.code;

  const code = newOneTimePassword();
  db.run('INSERT OR REPLACE INTO oneTimePasswords (phone, app, code, expiresAt) VALUES (?, ?, ?, ?)', [
    phone,
    app,
    code,
    after(2 * LIFE),
  ]);
  return code;
};

/**
 * Checks the code. Once used, it is valid only if the app repeats the same sign-in because the reply was lost. Returns
 * a refusal instead of throwing it, and so must the route: an exception would roll back the count of wrong tries.
 */
export const redeemOneTimePassword = (db: Database, signIn: SignIn, code: string): ApiError | undefined => {
  const { phone, app, key = '' } = signIn;
  countTry(db, limitsOf(signIn), 'ask for a new OTP');
  const isRight = db.get(
    `SELECT 1 FROM oneTimePasswords
     WHERE phone = ? AND app = ? AND code = ? AND expiresAt > ? AND (usedWith IS NULL OR usedWith = nullif(?, ''))`,
    [phone, app, code, after(0), key],
  );
  if (!isRight) return invalid('Wrong OTP entered. Please enter again!!');

  db.run('DELETE FROM oneTimePasswords WHERE phone = ? AND app = ? AND code <> ?', [phone, app, code]);
  db.run('UPDATE oneTimePasswords SET usedWith = ? WHERE phone = ? AND app = ?', [key, phone, app]);
  forgetTry(db, limitsOf(signIn));
  return undefined;
};
