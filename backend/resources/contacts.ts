import { z } from 'zod';

import type { Contact as Person } from '../../src/company/types';
import { toMobileNumber } from '../../src/utils/mobileNumber';
import type { Database } from '../database';
import { notFound } from '../errors';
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

  company.put('~/businesses/:partyId/contacts/:id', ({ companyId, params: { partyId, id }, body }) => {
    requireRecord(db, companyId, 'parties', partyId);
    const { id: _, profileImage, ...changed } = parse(contactFields.partial(), body);
    const known = db.get<Contact>(`${selectContacts} WHERE c.id = ? AND c.companyId = ?`, [id, companyId]);
    if (!known) throw notFound('This contact');
    const person = { ...known, ...changed };
    const changes = { ...person, phoneKey: phoneKey(person.phone) };
    moveShares(db, companyId, id, changes);
    db.update('contacts', changes, { id, companyId });
    // The form always sends the picture that it shows, so only a different one is added.
    const isShown = profileImage?.url === listPictures(db, 'contact', id).at(-1)?.url;
    linkContact(db, companyId, partyId, { ...person, profileImage: isShown ? undefined : profileImage });
    return ok;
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
 * When a contact's number changes, everything shared with them moves to the new number and counts as unread there. The
 * old number loses access. Also corrects the contact's name in the list of readers.
 *
 * Of what was sent to a typed number, only vouchers and statements of the contact's own parties move, because the number
 * may be another customer's and have been entered for this contact by mistake. If several contacts have the number, nobody
 * knows to whom they were sent, so they stay.
 */
const moveShares = (
  db: Database,
  companyId: string,
  id: string,
  changes: { name: string; phone: string; phoneKey: string },
): void => {
  db.run(
    `UPDATE shares SET recipientPhoneKey = :phoneKey, isRead = isRead AND recipientPhoneKey = :phoneKey,
       recipient = json_set(
         recipient, '$.id', :id, '$.name', :name, '$.phone', iif(recipient ->> 'phone' = '', '', :phone))
     WHERE companyId = :companyId AND recipientPhoneKey = (SELECT phoneKey FROM contacts WHERE id = :id)
       AND (recipient ->> 'id' = :id OR recipientPhoneKey <> ''
         AND coalesce(accountId, partyAccountId) IN (
           SELECT a.id FROM partyContacts k JOIN accounts a ON a.partyId = k.partyId WHERE k.contactId = :id)
         AND NOT EXISTS (
           SELECT 1 FROM contacts c WHERE c.id = recipient ->> 'id'
             OR c.companyId = :companyId AND c.phoneKey = recipientPhoneKey AND c.id <> :id))`,
    { companyId, id, name: changes.name, phone: changes.phone, phoneKey: changes.phoneKey },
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
