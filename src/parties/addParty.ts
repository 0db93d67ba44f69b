import { isEqual } from 'es-toolkit';
import { createOnce } from '@/services/createOnce';
import { correctContact } from './addContact';
import { partiesApi } from './partiesApi';
import type { NewPartyRequest } from './types';

interface NewParty {
  companyId: string;
  party: NewPartyRequest;
}

/**
 * Creates a party and its owner. If the form is sent again after a lost reply, `correct` saves what the user has
 * changed since.
 */
export const addParty = createOnce({
  create: ({ companyId, party }: NewParty, key) => partiesApi.addNewParty(companyId, party, key),
  correct: async (made, { companyId, party }, { party: first }) => {
    const { id: partyId } = made;
    const { businessData, primaryContactData: data, logoImage } = party;
    const { name, aliasName, relationType = '' } = businessData;
    await partiesApi.updatePartyDetail(companyId, partyId, { name, aliasName, partyType: relationType });
    if (!isEqual(data, first.primaryContactData)) {
      const { primaryContactId: id = '' } = await partiesApi.getPartyProfile(companyId, partyId);
      await correctContact({ id }, { companyId, partyId, data }, { data: first.primaryContactData }, made);
    }
    if (logoImage && !isEqual(logoImage, first.logoImage)) {
      await partiesApi.addPartyProfileImage(companyId, partyId, logoImage);
    }
    return { id: partyId };
  },
});
