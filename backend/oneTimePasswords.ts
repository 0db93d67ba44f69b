import type { Database } from './database';
import { type ApiError, invalid } from './errors';
import { newOneTimePassword } from './ids';
import { countTry, forgetTry, renewTries } from './wrongTries';

/** For so long a code counts at least, whoever gets it. */
const LIFE = 10 * 60_000;

/** Who signs in, and from where. The main app and the party app sign in the same number apart from each other. */
export interface SignIn {
  phone: string;
  app: 'user' | 'party';
  caller: string;
  /** What the sign-in is sent with, however often. */
  key?: string;
}

const after = (time: number) => new Date(Date.now() + time).toISOString();

/** A stranger uses up his own tries, not those of the owner; only many strangers together can stop a number. */
const limitsOf = ({ phone, app, caller }: SignIn) => [
  { of: `code ${app} ${phone} ${caller}`, most: 10 },
  { of: `code ${app} ${phone}`, most: 30 },
];

/**
 * The code for the number. Whoever asks while it is new is sent the same, and an older one counts on beside it: a stranger
 * who asks for somebody's number neither makes the code invalid that its owner is typing nor keeps it valid.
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
 * Uses up the code for all but this sign-in, whose answer may get lost. A refusal is answered, not thrown: the route hands
 * it on the same way, so that the count of wrong tries is stored.
 */
export const refuseOneTimePassword = (db: Database, signIn: SignIn, code: string): ApiError | undefined => {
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
