import type { Database } from './database';
import { type ApiError, invalid } from './errors';
import { newOneTimePassword } from './ids';
import { countTry, forgetTry, renewTries } from './wrongTries';

/** Minimum time for which a code stays valid after it has been sent. */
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

/** Strangers use up their own tries, not those of the owner. Only many strangers together can block a number. */
const limitsOf = ({ phone, app, caller }: SignIn) => [
  { of: `code ${app} ${phone} ${caller}`, most: 10 },
  { of: `code ${app} ${phone}`, most: 30 },
];

/**
 * Returns the same code for a number while it is new, and later another one, without invalidating the older. So
 * strangers who request codes for a number neither invalidate the one that its owner is typing nor prolong it.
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
 * Checks the code, which then stays valid only for repeats of this sign-in, whose reply may get lost. Returns a refusal
 * instead of throwing it, and so must the route: otherwise the wrong try would be rolled back and not counted.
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
