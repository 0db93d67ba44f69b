import { randomBytes, scrypt, scryptSync, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const KEY_LENGTH = 32;
const deriveKey = promisify<string, Buffer, number, Buffer>(scrypt);

/** Salt and key together, so that equal passwords look different. */
const join = (salt: Buffer, key: Buffer) => `${salt.toString('hex')}:${key.toString('hex')}`;

export const hashPassword = async (password: string): Promise<string> => {
  const salt = randomBytes(16);
  return join(salt, await deriveKey(password, salt, KEY_LENGTH));
};

/** Holds up everything else for as long as it takes: for the start only. */
export const hashPasswordAtOnce = (password: string): string => {
  const salt = randomBytes(16);
  return join(salt, scryptSync(password, salt, KEY_LENGTH));
};

export const isPassword = async (password: string, stored: string): Promise<boolean> => {
  const [salt, key] = stored.split(':').map((part) => Buffer.from(part, 'hex'));
  return timingSafeEqual(await deriveKey(password, salt, KEY_LENGTH), key);
};
