import { z } from 'zod';

import type { Contact as Person } from '../../src/company/types';
import { isAnotherPerson } from '../../src/utils/isAnotherPerson';
import { toMobileNumber } from '../../src/utils/mobileNumber';
import { readReplaced } from '../changes';
import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import { newId } from '../ids';
import { requireRecord } from '../ownership';
import { readPage } from '../paging';
import { ok, type Resource } from '../routes';
import { bestFirst, matchesSearch, searchPatterns } from '../search';
import { idsOf, parse, text } from '../validation';
import { addPicture, listPictures, pictureFields } from './pictures';

export const contactFields = z.object({
  id: text('Id of the contact', 50),
  name: text('Name of the contact', 100),
  phone: text('Mobile number', 20),
  email: text('Email address', 200),
  profileImage: pictureFields.nullish(),
} satisfies Record<keyof Person, z.ZodType>);

interface Contact {
  id: string;
  name: string;
  phone: string;
  email: string;
}

const columns = Object.keys(contactFields.omit({ profileImage: true }).shape).map((field) => `c.${field}`);
const selectContacts = `SELECT ${columns.join(', ')} FROM contacts c`;
const byName = 'c.name COLLATE NOCASE, c.rowid';
const searched = "iif(:searchBy = 'phone', c.phone, c.name)";

/** The company's contacts. A contact may belong to several parties. */
export const contacts: Resource = ({ company }, { db }) => {
  company.get('~/contacts/page/:page', ({ companyId, params, query: { searchBy, searchText = '', partiesId } }) => {
    const { data, totalPages } = readPage<Contact>(
      db,
      params.page,
      `${selectContacts} WHERE c.companyId = :companyId
         AND ${matchesSearch(searched)}
         AND (:parties = '[]' OR c.id IN (
           SELECT contactId FROM partyContacts WHERE partyId IN (SELECT value FROM json_each(:parties))))
       ORDER BY ${bestFirst(searchText, searched)}${byName}`,
      { companyId, searchBy, search: searchPatterns(searchText), parties: JSON.stringify(idsOf(partiesId)) },
    );
    return { data: data.map((contact) => toContact(db, contact)), totalPages };
  });

  company.get('~/parties/:partyId/contacts', ({ companyId, params: { partyId } }) => {
    requireRecord(db, companyId, 'parties', partyId);
    return listPartyContacts(db, partyId);
  });

  company.create(
    '~/businesses/:partyId/contacts',
    ({ companyId, params: { partyId }, body }) => {
      requireRecord(db, companyId, 'parties', partyId);
      return linkContact(db, companyId, partyId, parse(contactFields, body));
    },
    (_, id) => ({ id }),
  );

  company.put('~/businesses/:partyId/contacts/:id', ({ companyId, params: { partyId, id: sentId }, body }) => {
    requireRecord(db, companyId, 'parties', partyId);
    const id = findCurrentId(db, partyId, sentId);
    const { id: _, profileImage, ...changed } = parse(contactFields.partial(), body);
    const known = db.get<Contact>(`${selectContacts} WHERE c.id = ? AND c.companyId = ?`, [id, companyId]);
    if (!known) throw notFound('This contact');
    const replaced = readReplaced(body, (fields) =>
      parse(contactFields.pick({ name: true, phone: true }).partial(), fields),
    );
    // Only a form that has sent the new person itself may send more. Other changes were meant for the former contact.
    if (id !== sentId && ![changed.phone, ...replaced('phone')].includes(known.phone)) {
      throw invalid(`This contact has been replaced by ${known.name} meanwhile. Please open the party again`);
    }
    const person = { ...known, ...changed };
    const isShared = db.get('SELECT 1 FROM partyContacts WHERE contactId = ? AND partyId <> ?', [id, partyId]);
    // The user has not seen what another phone has changed meanwhile, so it does not count here.
    const [name = known.name] = replaced('name');
    const [phone = known.phone] = replaced('phone');
    const isReplaced = isAnotherPerson({ name, phone }, person);
    if (isShared && isReplaced) {
      return { ...ok, id: replaceContact(db, companyId, partyId, id, { ...person, profileImage }) };
    }
    const changes = { ...person, phoneKey: phoneKey(person.phone) };
    moveShares(db, companyId, id, changes, isReplaced ? partyId : undefined);
    if (isReplaced) detachShares(db, known, changes.phoneKey);
    db.update('contacts', changes, { id, companyId });
    // The form always sends the picture that it shows, so only a different one is added.
    const isShown = profileImage?.url === listPictures(db, 'contact', id).at(-1)?.url;
    linkContact(db, companyId, partyId, { ...person, profileImage: isShown ? undefined : profileImage });
    return { ...ok, id };
  });

  company.post('~/contacts/:id/image', ({ companyId, params: { id }, body }) => {
    requireRecord(db, companyId, 'contacts', id);
    addPicture(db, { companyId, ownerType: 'contact', ownerId: id }, parse(pictureFields, body));
    return ok;
  });
};

export const listPartyContacts = (db: Database, partyId: string) =>
  db
    .all<Contact>(
      `${selectContacts} JOIN partyContacts p ON p.contactId = c.id WHERE p.partyId = ? ORDER BY ${byName}`,
      [partyId],
    )
    .map((contact) => toContact(db, contact));

const toContact = (db: Database, contact: Contact) => {
  const profileImage = listPictures(db, 'contact', contact.id).at(-1);
  return { ...contact, ...(profileImage && { profileImage }) };
};

/**
 * Gives a party a new contact in place of one that other parties have too. If that contact were changed instead, the new
 * person could read what the former one was sent about the other parties.
 */
const replaceContact = (
  db: Database,
  companyId: string,
  partyId: string,
  formerId: string,
  { profileImage, ...person }: z.output<typeof contactFields>,
): string => {
  const id = linkContact(db, companyId, partyId, { ...person, id: '' });
  // The form has stored the new person's photo as soon as it was picked, so the former contact has it.
  db.update('pictures', { ownerId: id }, { ownerType: 'contact', ownerId: formerId, url: profileImage?.url });
  moveShares(db, companyId, formerId, { ...person, id, phoneKey: phoneKey(person.phone) }, partyId);
  db.run('DELETE FROM partyContacts WHERE partyId = ? AND contactId = ?', [partyId, formerId]);
  db.update('partyContacts', { replacedId: formerId }, { partyId, contactId: id });
  db.update('parties', { primaryContactId: id }, { id: partyId, primaryContactId: formerId });
  return id;
};

/**
 * Finds the contact that has replaced the one with this id. A form still sends the former id if the last reply got lost,
 * or if another phone has replaced the contact.
 */
const findCurrentId = (db: Database, partyId: string, id: string): string =>
  db.get<{ contactId: string }>(
    `SELECT contactId FROM partyContacts WHERE partyId = :partyId AND :id IN (contactId, replacedId)
     ORDER BY contactId = :id DESC, rowid DESC`,
    { partyId, id },
  )?.contactId ?? id;

/**
 * When a contact's number changes, everything shared with them moves to the new number and counts as unread there. The
 * old number loses access. Also corrects the contact's name in the list of readers. With a `partyId`, another person has
 * taken the contact's place in this party. Then only what is about this party and none of the contact's other parties
 * moves, and no share that has been disabled: it would close the party's links to the new person.
 *
 * Of what was sent to a typed number, only vouchers and statements of the contact's own parties move, because the number
 * may be another customer's and have been entered for this contact by mistake. If several contacts have the number, nobody
 * knows to whom they were sent, so they stay.
 */
const moveShares = (
  db: Database,
  companyId: string,
  id: string,
  changes: { id: string; name: string; phone: string; phoneKey: string },
  partyId?: string,
): void => {
  db.run(
    `UPDATE shares AS s SET recipientPhoneKey = :phoneKey, isRead = isRead AND recipientPhoneKey = :phoneKey,
       recipient = json_set(
         recipient, '$.id', :newId, '$.name', :name, '$.phone', iif(recipient ->> 'phone' = '', '', :phone))
     WHERE companyId = :companyId AND recipientPhoneKey = (SELECT phoneKey FROM contacts WHERE id = :id)
       AND (:partyId IS NULL OR accessEnabled AND :partyId = (
         SELECT group_concat(DISTINCT partyId) FROM accounts
         WHERE (id = s.accountId OR id IN (SELECT accountId FROM postings WHERE voucherId = s.voucherId))
           AND partyId IN (SELECT partyId FROM partyContacts WHERE contactId = :id)))
       AND (recipient ->> 'id' = :id OR recipientPhoneKey <> ''
         AND coalesce(accountId, partyAccountId) IN (
           SELECT a.id FROM partyContacts k JOIN accounts a ON a.partyId = k.partyId WHERE k.contactId = :id)
         AND NOT EXISTS (
           SELECT 1 FROM contacts c WHERE c.id = recipient ->> 'id'
             OR c.companyId = :companyId AND c.phoneKey = recipientPhoneKey AND c.id <> :id))`,
    { companyId, id, partyId, newId: changes.id, name: changes.name, phone: changes.phone, phoneKey: changes.phoneKey },
  );
};

/**
 * What stays with a replaced person gets their own number in place of the contact's id, which is the new person's now.
 * Otherwise the new person would get access when it is sent to the former one's email address again.
 */
const detachShares = (db: Database, { id, phone }: Contact, newPhoneKey: string): void => {
  db.run(
    `UPDATE shares SET recipient = json_set(recipient, '$.id', '', '$.phone', :phone)
     WHERE recipientPhoneKey = :phoneKey AND recipientPhoneKey <> :newPhoneKey AND recipient ->> 'id' = :id`,
    { id, phone, phoneKey: phoneKey(phone), newPhoneKey },
  );
};

/**
 * The ten digits of an Indian mobile number, by which people are recognised however it was written. Empty for foreign
 * numbers: nobody signs in with one, and its last ten digits may belong to somebody in India.
 */
export const phoneKey = (phone: string): string => {
  const number = toMobileNumber(phone);
  return /^\d{10}$/.test(number) ? number : '';
};

/**
 * Adds a contact to a party: an existing one if its id is given, otherwise a new one. A party's first contact becomes
 * its primary contact. Returns the contact's id.
 */
export const linkContact = (
  db: Database,
  companyId: string,
  partyId: string,
  { id: pickedId, profileImage, ...person }: z.output<typeof contactFields>,
): string => {
  const isKnown = db.get('SELECT id FROM contacts WHERE id = ? AND companyId = ?', [pickedId, companyId]);
  const id = isKnown ? pickedId : newId();
  if (!isKnown) {
    db.insert('contacts', {
      id,
      companyId,
      ...person,
      phoneKey: phoneKey(person.phone),
      createdAt: new Date().toISOString(),
    });
  }
  if (profileImage) addPicture(db, { companyId, ownerType: 'contact', ownerId: id }, profileImage);
  db.run('INSERT OR IGNORE INTO partyContacts (partyId, contactId) VALUES (?, ?)', [partyId, id]);
  db.run('UPDATE parties SET primaryContactId = ? WHERE id = ? AND primaryContactId IS NULL', [id, partyId]);
  return id;
};
