import { z } from 'zod';

import type { Database } from '../database';
import { newId } from '../ids';
import { text } from '../validation';

export const contactFields = z.object({
  id: text('Id of the contact', 50),
  name: text('Name of the contact', 100),
  phone: text('Mobile number', 20),
  email: text('Email address', 200),
});

/** The last ten digits: a person is the same however the number was written. */
export const phoneKey = (phone: string): string => phone.replace(/\D/g, '').slice(-10);

/**
 * Puts a person of the company's phone book behind a party: the one whose id is given, else a new one. The first
 * person of a party becomes its primary contact. Answers the id of the contact.
 */
export const linkContact = (
  db: Database,
  companyId: string,
  partyId: string,
  { id: pickedId, ...person }: z.output<typeof contactFields>,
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
  db.run('INSERT OR IGNORE INTO partyContacts (partyId, contactId) VALUES (?, ?)', [partyId, id]);
  db.run('UPDATE parties SET primaryContactId = ? WHERE id = ? AND primaryContactId IS NULL', [id, partyId]);
  return id;
};
