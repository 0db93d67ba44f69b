import type { Database } from './database';
import { type ApiError, invalid } from './errors';
import { newOneTimePassword } from './ids';
import { countTry, forgetTry } from './wrongTries';

const LIFE = 10 * 60_000;

/** Who signs in, and from where. The main app and the party app sign in the same number apart from each other. */
export interface SignIn {
  phone: string;
  app: 'user' | 'party';
  caller: string;
}

const now = () => new Date().toISOString();

/**
 * The code for the number. Until it is used or old, whoever asks again is sent the same: a stranger who asks for
 * somebody's number must not make the code invalid that its owner is typing.
 */
export const issueOneTimePassword = (db: Database, { phone, app }: Omit<SignIn, 'caller'>): string => {
  db.run('DELETE FROM oneTimePasswords WHERE expiresAt < ?', [now()]);
  const { code } = db.get<{ code: string }>(
    `INSERT INTO oneTimePasswords (phone, app, code, expiresAt) VALUES (:phone, :app, :code, :expiresAt)
     ON CONFLICT DO UPDATE SET expiresAt = excluded.expiresAt RETURNING code`,
    { phone, app, code: newOneTimePassword(), expiresAt: new Date(Date.now() + LIFE).toISOString() },
  )!;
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
  const isRight = db.run('DELETE FROM oneTimePasswords WHERE phone = ? AND app = ? AND code = ? AND expiresAt > ?', [
    phone,
    app,
    code,
    now(),
  ]);
  if (!isRight) return invalid('Wrong OTP entered. Please enter again!!');

  forgetTry(db, limits);
  return undefined;
};
