import { identity } from 'es-toolkit';
import { z } from 'zod';

import { endSignIn, issueToken } from '../auth';
import type { Database } from '../database';
import { invalidAs, unauthorized } from '../errors';
import { newCode, newId } from '../ids';
import { issueOneTimePassword, redeemOneTimePassword, type SignIn } from '../oneTimePasswords';
import { ok, type Resource } from '../routes';
import { flag, parse, phone, text } from '../validation';

const signInRequest = z.object({ phone, testing: flag });
const verification = z.object({
  phone,
  otpToken: text('The one-time password', 10),
  name: text('Your name', 100),
  referredByCode: text('The invite code', 20),
});

interface User {
  id: string;
  phone: string;
  name: string;
  referralCode: string;
}

export const signIn: Resource = ({ open, user }, { db, log }) => {
  /** Prints the password to the terminal. Only a tester on this same machine also gets it in the reply. */
  const sendPassword = ({ phone, ...signIn }: SignIn, isTester: boolean) => {
    const otp = issueOneTimePassword(db, { phone, ...signIn });
    log(`One-time password for ${phone}: ${otp}`);
    return isTester ? { smsId: { otp } } : {};
  };

  open.post('/i-users/sign-in-user-mobile', ({ body, caller, isOnThisMachine }) => {
    const { phone, testing } = parse(signInRequest, body);
    const { id, name } = findUser(db, phone) ?? addUser(db, phone);
    const iUser = hideName({ id, phone, name });
    return { iUser, ...sendPassword({ phone, app: 'user', caller }, testing && isOnThisMachine) };
  });

  open.post('/i-users/sign-in-user-mobile-verification', ({ body, caller, idempotency }) => {
    const { phone, otpToken, name, referredByCode } = parse(verification, body);
    const refusal = redeemOneTimePassword(db, { phone, app: 'user', caller, key: idempotency.key }, otpToken);
    if (refusal) return refusal;

    const { id, name: known } = findUser(db, phone)!;
    // If the reply was lost, a new user may correct the name before trying again, so a repeated request saves it too.
    const newcomer = idempotency.once(() => (known ? undefined : id), identity);
    if (name && newcomer === id) introduceUser(db, id, name, referredByCode);
    const { referralCode, ...iUser } = findUser(db, phone)!;
    return { iUser: { ...iUser, referralCode }, accessToken: { id: issueToken(db, { kind: 'user', userId: id }) } };
  });

  user.post('/i-users/sign-out-user-mobile', ({ tokenHash }) => {
    endSignIn(db, tokenHash);
    return ok;
  });

  open.post('/contacts/sign-in-party-mobile', ({ body, caller, isOnThisMachine }) => {
    const { phone, testing } = parse(signInRequest, body);
    const partyContact = hideName(findPartyContact(db, phone));
    return { partyContact, ...sendPassword({ phone, app: 'party', caller }, testing && isOnThisMachine) };
  });

  open.post('/contacts/sign-in-party-mobile-verification', ({ body, caller, idempotency: { key } }) => {
    const { phone, otpToken } = parse(verification, body);
    const refusal = redeemOneTimePassword(db, { phone, app: 'party', caller, key }, otpToken);
    if (refusal) return refusal;
    return { partyContact: findPartyContact(db, phone), accessToken: { id: issueToken(db, { kind: 'party', phone }) } };
  });

  user.get('/i-users/:userId/referrals', ({ userId }) => {
    const referredUsers = db.all('SELECT name, phone FROM users WHERE referredBy = ? ORDER BY createdAt', [userId]);
    return { count: referredUsers.length, referredUsers };
  });
};

/**
 * Replaces the name with the phone number until the one-time password has been checked, because anyone can enter a
 * number. The app only needs to know whether there is a name.
 */
const hideName = (person: { id: string; phone: string; name: string }) => ({
  ...person,
  name: person.name && person.phone,
});

const findUser = (db: Database, phone: string) =>
  db.get<User>('SELECT id, phone, name, referralCode FROM users WHERE phone = ?', [phone]);

/** Creates a user without a name, which makes the app ask for one. */
export const addUser = (db: Database, phone: string): User => {
  const user = { id: newId(), phone, name: '', referralCode: newCode(8) };
  db.insert('users', { ...user, createdAt: new Date().toISOString() });
  return user;
};

/** Saves the name of a new user, and who has invited them. */
export const introduceUser = (db: Database, id: string, name: string, invitedWith: string): void => {
  const host = db.get<User>('SELECT id FROM users WHERE referralCode = upper(?) AND id <> ?', [invitedWith, id]);
  // Thrown, so that the transaction is rolled back and the one-time password works for the next try.
  if (invitedWith && !host) {
    throw invalidAs('InviteCodeError', 'Nobody has this invite code. Please check it, or leave it empty');
  }
  db.update('users', { name, referredBy: host?.id ?? null }, { id });
};

/**
 * A person may be a contact of several companies. The oldest contact provides the name and id. There may be none,
 * because vouchers can also be shared with a number that belongs to no contact. Refuses numbers that nobody knows.
 */
export const findPartyContact = (db: Database, phone: string) => {
  const contact = db.get<{ id: string; name: string }>(
    'SELECT id, name FROM contacts WHERE phoneKey = ? ORDER BY createdAt, rowid',
    [phone],
  );
  if (contact) return { id: contact.id, phone, name: contact.name };
  // Catalogues do not count, because the party app does not show them.
  const isReader = db.get(
    "SELECT 1 FROM shares WHERE recipientPhoneKey = ? AND deletedAt IS NULL AND contentType <> 'Catalogue'",
    [phone],
  );
  if (!isReader) throw unauthorized('You are not registered to view party details');
  return { id: phone, phone, name: phone };
};
