import type { Contact } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';
import { partyRelations } from './party';
import type { NewPartyRequest, PartyNameUpdate, PartyProfile, Picture } from './types';

const nowhere = { lat: 0, lng: 0 };

/** A new party has a name, a type and an owner; what else belongs to it is entered on its profile. */
export const newPartyRequest = (
  { name, aliasName, partyType }: PartyNameUpdate,
  primaryContactData: Contact,
  logoImage?: Picture,
): NewPartyRequest => ({
  secondaryContactData: [],
  bankDetails: [],
  salesDiscounts: [],
  shipping: [],
  notifyParty: true,
  accountData: { isDebit: true, balance: 0, balanceDate: '2020-07-01' },
  businessData: {
    gstBusinessType: AppStrings.unregisteredBusinessKey,
    gstin: '',
    pancard: '',
    name,
    aliasName,
    city: '',
    state: '',
    addr: '',
    creditDays: 0,
    balanceType: 'credit',
    openingBalance: 0,
    geoLoc: nowhere,
    country: 'India',
    asOf: '',
    address: '',
    industry: '',
    pincode: '',
    relationType: partyRelations.find(({ value }) => value === partyType)?.key,
    transporterIds: [],
  },
  primaryContactData,
  logoImage,
});

/** What is known of a party that has just been created, when its profile cannot be read. */
export const profileOfNewParty = (
  id: string,
  { businessData, accountData, primaryContactData, logoImage }: NewPartyRequest,
): PartyProfile => ({
  ...businessData,
  id,
  account: { ...accountData, name: businessData.name },
  // A new person's id is not known: the next change links them anew.
  team: [primaryContactData],
  primaryContactId: primaryContactData.id,
  logoImage,
});
