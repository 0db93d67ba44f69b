import type { Database } from './database';
import { type ApiError, invalid } from './errors';
import { digest, newOneTimePassword } from './ids';

const MINUTE = 60_000;
const LIFE = 10 * MINUTE;
const TRIES_PER_CODE = 5;
/** Asking for ever new codes must not buy endless guesses. */
const TRIES_PER_HOUR = 20;

/** The main app and the party app sign in the same number apart from each other. */
type App = 'user' | 'party';

interface Stored {
  codeHash: string | null;
  expiresAt: string;
  triesLeft: number;
  wrongTries: number;
  countedSince: string;
}

const inFuture = (milliseconds: number) => new Date(Date.now() + milliseconds).toISOString();

/** Makes the one code that now opens the number; an earlier one is void. */
export const issueOneTimePassword = (db: Database, phone: string, app: App): string => {
  const code = newOneTimePassword();
  db.run(
    `INSERT INTO oneTimePasswords (phone, app, codeHash, expiresAt, triesLeft, wrongTries, countedSince)
     VALUES (:phone, :app, :codeHash, :expiresAt, :triesLeft, 0, :now)
     ON CONFLICT DO UPDATE SET codeHash = :codeHash, expiresAt = :expiresAt, triesLeft = :triesLeft`,
    {
      phone,
      app,
      codeHash: digest(phone + code),
      expiresAt: inFuture(LIFE),
      triesLeft: TRIES_PER_CODE,
      now: inFuture(0),
    },
  );
  return code;
};

/**
 * Uses up the code. A refusal is answered, not thrown: the route hands it on the same way, so that the count of
 * wrong tries is stored.
 */
export const refuseOneTimePassword = (db: Database, phone: string, app: App, code: string): ApiError | undefined => {
  const stored = db.get<Stored>('SELECT * FROM oneTimePasswords WHERE phone = ? AND app = ?', [phone, app]);
  if (!stored) return invalid('Wrong OTP entered. Please enter again!!');

  const isNewHour = stored.countedSince < inFuture(-60 * MINUTE);
  const wrongTries = isNewHour ? 0 : stored.wrongTries;
  if (wrongTries >= TRIES_PER_HOUR) return invalid('Too many wrong tries. Please try again in an hour');

  const isUsable = stored.codeHash !== null && stored.triesLeft > 0 && stored.expiresAt > inFuture(0);
  const isRight = isUsable && stored.codeHash === digest(phone + code);
  db.update(
    'oneTimePasswords',
    isRight
      ? { codeHash: null, wrongTries: 0 }
      : {
          triesLeft: stored.triesLeft - 1,
          wrongTries: wrongTries + 1,
          countedSince: isNewHour ? inFuture(0) : stored.countedSince,
        },
    { phone, app },
  );
  return isRight ? undefined : invalid('Wrong OTP entered. Please enter again!!');
};
