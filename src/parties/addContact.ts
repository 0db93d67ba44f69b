import type { Contact } from '@/company/types';
import { createOnce } from '@/services/createOnce';
import { partiesApi } from './partiesApi';

interface NewContact {
  companyId: string;
  partyId: string;
  data: Contact;
}

/**
 * Called when a form is sent again with other contact data, after the backend has already added contact `id`. A newly
 * entered contact is updated. Contacts picked from the contact book are never overwritten: the other person is added as
 * a further contact. `made` identifies that addition, so that it happens only once.
 */
export const correctContact = async (
  { id }: Pick<Contact, 'id'>,
  contact: NewContact,
  { data: first }: Pick<NewContact, 'data'>,
  made: object,
): Promise<{ id: string }> => {
  const { companyId, partyId, data } = contact;
  if (data.id ? data.id !== id : first.id === id) return addContact(contact, made);
  if (!data.id) await partiesApi.updatePartyContacts(companyId, partyId, id, { ...data, id });
  return { id };
};

export const addContact = createOnce({
  create: ({ companyId, partyId, data }: NewContact, key) => partiesApi.addPartyContacts(companyId, partyId, data, key),
  correct: (made, contact, first) => correctContact(made, contact, first, made),
});
