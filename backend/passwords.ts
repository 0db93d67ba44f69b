import { randomBytes, scrypt, scryptSync, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const KEY_LENGTH = 32;
const deriveKey = promisify<string, Buffer, number, Buffer>(scrypt);

/** The salt is stored with the key. It makes equal passwords look different in the database. */
const join = (salt: Buffer, key: Buffer) => `${salt.toString('hex')}:${key.toString('hex')}`;

export const hashPassword = async (password: string): Promise<string> => {
  const salt = randomBytes(16);
  return join(salt, await deriveKey(password, salt, KEY_LENGTH));
};

/** Blocks all requests while it runs, so it is only for the start of the backend. */
export const hashPasswordAtOnce = (password: string): string => {
  const salt = randomBytes(16);
  return join(salt, scryptSync(password, salt, KEY_LENGTH));
};

export const isPassword = async (password: string, stored: string): Promise<boolean> => {
  const [salt, key] = stored.split(':').map((part) => Buffer.from(part, 'hex'));
  return timingSafeEqual(await deriveKey(password, salt, KEY_LENGTH), key);
};
