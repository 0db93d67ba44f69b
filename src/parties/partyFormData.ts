import { AppStrings } from '@/resources/AppStrings';
import { getDisplayFormatSlash } from '@/utils/dates';
import { type PartyFormState, toPrimaryContact } from './addPartyDetailReducer';
import { type PartyDetails, toPartyDetails } from './partiesReducer';
import { partyRelations } from './party';
import type { NamedDiscount, PartyProfile, PartySalesDiscount } from './types';

const relationLabel = (relation?: string): string | undefined =>
  partyRelations.find(({ key }) => key === relation)?.value;

interface NamedGroup {
  id: string | number;
  name?: string;
}

export const withGroupName = (discount: PartySalesDiscount, groups: readonly NamedGroup[]): NamedDiscount => ({
  ...discount,
  // If the item group has been deleted or not loaded yet, the discount's own copy of the name is used.
  groupName: groups.find(({ id }) => String(id) === String(discount.itemgroupId))?.name ?? discount.itemGroupName ?? '',
});

/** Converts the profile in `parties.partyDetails` for editing. That profile has no name, so the caller adds it. */
export const toPartyFormData = (
  { primaryContact, account, ...details }: PartyDetails & { name: string },
  groups: readonly NamedGroup[],
): PartyFormState => ({
  basicData: {
    isSet: true,
    id: details.id || details._id,
    name: details.name,
    aliasName: details.aliasName ?? '',
    partyType: relationLabel(details.relationType),
    buisnessType: details.gstBusinessType ?? '',
    gst: details.gstin ?? '',
    panCard: details.pancard ?? '',
    addr: details.address ?? '',
    pin: String(details.pincode ?? ''),
    city: details.city ?? '',
    state: details.state ?? '',
    country: details.country || 'India',
    creditDays: details.creditDays || 0,
    openingBalance: account.balance,
    // Without an opening balance, preselect the likely side: customers owe money, all others are owed money.
    balanceType: (account.balance ? account.isDebit : details.relationType === 'customer')
      ? AppStrings.debit
      : AppStrings.credit,
    asOf: getDisplayFormatSlash(account.balanceDate || new Date(), 'YYYY-MM-DD'),
  },
  primaryContact: toPrimaryContact(Array.isArray(primaryContact) ? primaryContact[0] : primaryContact),
  logoImage: details.logoImage,
  secondaryContactData: { contacts: details.secondaryContacts ?? [] },
  shippingDetails: { address: details.shipping ?? [] },
  bankDetails: { accounts: details.bankDetails ?? [] },
  salesDiscount: { discounts: (details.salesDiscounts ?? []).map((discount) => withGroupName(discount, groups)) },
  transportersList: { transporters: details.transporterIds ?? [] },
});

export const profileToFormData = (profile: PartyProfile, groups: readonly NamedGroup[]): PartyFormState =>
  toPartyFormData({ ...toPartyDetails(profile), name: profile.name }, groups);
