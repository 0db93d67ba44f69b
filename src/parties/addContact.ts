import type { Contact } from '@/company/types';
import { createOnce } from '@/services/createOnce';
import { partiesApi } from './partiesApi';

interface NewContact {
  companyId: string;
  partyId: string;
  data: Contact;
}

/**
 * Corrects the contact that an earlier attempt to save the form has added. Someone picked from the contact book is
 * never overwritten: a different person is added as another contact. `made` then serves as the `form` of `addContact`,
 * so that this happens only once.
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
