import type { Contact } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';
import { getDisplayFormatSlash } from '@/utils/dates';
import { type PartyDetails, toPartyDetails } from './partiesReducer';
import { partyRelations } from './party';
import type {
  PartyBankAccount,
  PartyProfile,
  PartySalesDiscount,
  PartyShippingAddress,
  Picture,
  TransporterLink,
} from './types';

/** A party's terms for an item group, with the group's name. */
export type NamedDiscount = PartySalesDiscount & { groupName: string };

/** A party's whole profile, as the form store takes it over. */
export interface PartyFormData {
  id?: string;
  name: string;
  aliasName?: string;
  /** The label of its relation. */
  partyType?: string;
  buisnessType?: string;
  gst?: string;
  panCard?: string;
  addr?: string;
  pin?: string;
  city?: string;
  state?: string;
  country?: string;
  creditDays?: number;
  openingBalance: number | string;
  /** "Credit" or "Debit". */
  balanceType: string;
  asOf: string;
  logoImage?: Picture;
  primaryContact?: Partial<Contact>;
  secondaryContacts?: Contact[];
  shipping?: PartyShippingAddress[];
  bankDetails?: PartyBankAccount[];
  tranporters?: TransporterLink[];
  salesDiscounts: NamedDiscount[];
}

const relationLabel = (relation?: string): string | undefined =>
  partyRelations.find(({ key }) => key === relation)?.value;

/** All that a party's terms need to know of an item group. */
interface NamedGroup {
  id: string | number;
  name?: string;
}

export const withGroupName = (discount: PartySalesDiscount, groups: readonly NamedGroup[]): NamedDiscount => ({
  ...discount,
  // A deleted group, or one not loaded yet, is known to the discount itself.
  groupName: groups.find(({ id }) => String(id) === String(discount.itemgroupId))?.name ?? discount.itemGroupName ?? '',
});

/** From the profile that the slice `parties` holds, which lacks the name. */
export const toPartyFormData = (
  { primaryContact, account, ...details }: PartyDetails & { name: string },
  groups: readonly NamedGroup[],
): PartyFormData => ({
  id: details.id || details._id,
  name: details.name,
  aliasName: details.aliasName,
  partyType: relationLabel(details.relationType),
  buisnessType: details.gstBusinessType,
  gst: details.gstin,
  panCard: details.pancard,
  addr: details.address,
  pin: details.pincode,
  city: details.city,
  state: details.state,
  country: details.country,
  creditDays: details.creditDays || 0,
  openingBalance: account.balance,
  balanceType: account.isDebit ? AppStrings.debit : AppStrings.credit,
  asOf: getDisplayFormatSlash(account.balanceDate || new Date(), 'YYYY-MM-DD'),
  logoImage: details.logoImage,
  primaryContact: Array.isArray(primaryContact) ? primaryContact[0] : primaryContact,
  secondaryContacts: details.secondaryContacts,
  shipping: details.shipping,
  bankDetails: details.bankDetails,
  tranporters: details.transporterIds,
  salesDiscounts: (details.salesDiscounts ?? []).map((discount) => withGroupName(discount, groups)),
});

export const profileToFormData = (profile: PartyProfile, groups: readonly NamedGroup[]): PartyFormData =>
  toPartyFormData({ ...toPartyDetails(profile), name: profile.name }, groups);
