import type { Contact } from '@/company/types';
import { createOnce } from '@/services/createOnce';
import { newKey } from '@/services/requestKeys';
import { partiesApi } from './partiesApi';

interface NewContact {
  companyId: string;
  partyId: string;
  data: Contact;
}

/** Who was picked from the company's phone book stays who he is: somebody else comes beside him, unless he is there. */
export const correctContact = async (
  { id }: Pick<Contact, 'id'>,
  { companyId, partyId, data }: NewContact,
  { data: first }: Pick<NewContact, 'data'>,
): Promise<{ id: string }> => {
  if (data.id ? data.id !== id : first.id === id)
    return partiesApi.addPartyContacts(companyId, partyId, data, newKey());
  if (data.id) return { id };
  await partiesApi.updatePartyContacts(companyId, partyId, id, { ...data, id });
  return { id };
};

/** Puts a person behind a party. */
export const addContact = createOnce({
  create: ({ companyId, partyId, data }: NewContact, key) => partiesApi.addPartyContacts(companyId, partyId, data, key),
  correct: correctContact,
});
