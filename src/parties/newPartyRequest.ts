import type { Contact } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';
import { partyRelations } from './party';
import type { NewPartyRequest, PartyNameUpdate, PartyProfile, Picture } from './types';

const unknownLocation = { lat: 0, lng: 0 };

/**
 * A party is created with its name, type and owner, and perhaps a logo. The user enters everything else in its profile
 * afterwards.
 */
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

/** Builds a new party's profile from the request that created it, for when the profile itself cannot be loaded. */
export const profileOfNewParty = (
  id: string,
  { businessData, accountData, primaryContactData, logoImage }: NewPartyRequest,
): PartyProfile => ({
  ...businessData,
  id,
  account: { ...accountData, name: businessData.name },
  // A newly entered owner has no id here, so a change made before the profile reloads adds them a second time.
  team: [primaryContactData],
  primaryContactId: primaryContactData.id,
  logoImage,
});
