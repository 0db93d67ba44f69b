import type { Contact } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';
import { partyRelations } from './party';
import type { NewPartyRequest, PartyNameUpdate, PartyProfile, Picture } from './types';

const unknownLocation = { lat: 0, lng: 0 };

/** A new party starts with a name, a type and an owner. Everything else is entered in its profile afterwards. */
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
    geoLoc: unknownLocation,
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

/** Stands in for the profile of a party that was created but cannot be read back. */
export const profileOfNewParty = (
  id: string,
  { businessData, accountData, primaryContactData, logoImage }: NewPartyRequest,
): PartyProfile => ({
  ...businessData,
  id,
  account: { ...accountData, name: businessData.name },
  // A new contact's id is unknown here, so a change made before the profile loads adds the person again.
  team: [primaryContactData],
  primaryContactId: primaryContactData.id,
  logoImage,
});
