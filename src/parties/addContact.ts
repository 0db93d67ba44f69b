import type { Contact } from '@/company/types';
import { createOnce } from '@/services/createOnce';
import { partiesApi } from './partiesApi';

interface NewContact {
  companyId: string;
  partyId: string;
  data: Contact;
}

/**
 * Who was picked from the company's phone book stays who he is: somebody else comes beside him, unless he is there. `made`
 * is the record that is corrected, and stands for whoever comes: see `createOnce`.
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

/** Puts a person behind a party. */
export const addContact = createOnce({
  create: ({ companyId, partyId, data }: NewContact, key) => partiesApi.addPartyContacts(companyId, partyId, data, key),
  correct: (made, contact, first) => correctContact(made, contact, first, made),
});
