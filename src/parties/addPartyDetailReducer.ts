import type { Contact } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';
import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { NamedDiscount, PartyFormData } from './partyFormData';
import type {
  GstBillingDetails,
  OpeningBalance,
  PartyBankAccount,
  PartyNameUpdate,
  PartyProfile,
  PartyShippingAddress,
  Picture,
  TransporterLink,
} from './types';

/** Name, type, registration, billing address and credit terms. */
export interface PartyBasicData {
  isSet: boolean;
  id?: string;
  name: string;
  aliasName: string;
  /** The label "Customer" after a load, the key "customer" after a creation. */
  partyType?: string;
  buisnessType: string;
  gst: string;
  panCard: string;
  addr: string;
  pin: string;
  city: string;
  state: string;
  country: string;
  creditDays: number;
  openingBalance: number | string;
  balanceType: string;
  asOf: string;
}

/**
 * The party whose profile is being edited, by section. A section that `isSet` has been filled from the party, be it
 * with nothing.
 */
export interface PartyFormState {
  basicData: PartyBasicData;
  primaryContact: Omit<Contact, 'phone'> & { isSet: boolean; mobile: string };
  logoImage?: Picture;
  secondaryContactData: { isSet: boolean; contacts: Contact[] };
  shippingDetails: { isSet: boolean; address: PartyShippingAddress[] };
  bankDetails: { isSet: boolean; accounts: PartyBankAccount[] };
  salesDiscount: { isSet: boolean; discounts: NamedDiscount[] };
  transportersList: { isSet: boolean; transporters: TransporterLink[] };
}

declare module '@/services/state' {
  interface AppState {
    addPartyDetailReducer: PartyFormState;
  }
  interface ActionPayloads extends PayloadsOf<typeof addPartyDetailReducer> {}
}

const initialState: PartyFormState = {
  basicData: {
    isSet: false,
    name: '',
    aliasName: '',
    buisnessType: AppStrings.unregisteredBusinessKey,
    gst: '',
    panCard: '',
    addr: '',
    pin: '',
    city: '',
    state: '',
    country: 'India',
    creditDays: 0,
    openingBalance: 0,
    balanceType: AppStrings.credit,
    asOf: '',
  },
  primaryContact: { isSet: false, id: '', name: '', mobile: '', email: '' },
  secondaryContactData: { isSet: false, contacts: [] },
  shippingDetails: { isSet: false, address: [] },
  bankDetails: { isSet: false, accounts: [] },
  salesDiscount: { isSet: false, discounts: [] },
  transportersList: { isSet: false, transporters: [] },
};

const toPrimaryContact = ({ id, name, phone, email, profileImage }: Partial<Contact> = {}) => ({
  isSet: true,
  id: id ?? '',
  name: name ?? '',
  mobile: phone ?? '',
  email: email ?? '',
  profileImage,
});

/** Takes the place of the entry with its id, or comes behind the others. */
const put = <Entry extends { id?: string }>(entries: Entry[], entry: Entry) => {
  const position = entries.findLastIndex(({ id }) => String(id) === String(entry.id));
  entries.splice(position < 0 ? entries.length : position, 1, entry);
};

const { parties } = ActionTypes;

export const addPartyDetailReducer = tableReducer(initialState, {
  [parties.ADD_PARTY_SET_PARTY_DETAIL]: ({ basicData }, party: PartyFormData): PartyFormState => ({
    basicData: {
      isSet: true,
      id: party.id,
      name: party.name,
      aliasName: party.aliasName ?? '',
      partyType: party.partyType,
      buisnessType: party.buisnessType ?? '',
      gst: party.gst ?? '',
      panCard: party.panCard ?? '',
      addr: party.addr ?? '',
      pin: String(party.pin ?? ''),
      city: party.city ?? '',
      state: party.state ?? '',
      country: party.country || basicData.country,
      creditDays: party.creditDays ?? 0,
      openingBalance: party.openingBalance,
      balanceType: party.balanceType,
      asOf: party.asOf,
    },
    primaryContact: toPrimaryContact(party.primaryContact),
    logoImage: party.logoImage,
    secondaryContactData: { isSet: true, contacts: party.secondaryContacts ?? [] },
    shippingDetails: { isSet: true, address: party.shipping ?? [] },
    bankDetails: { isSet: true, accounts: party.bankDetails ?? [] },
    salesDiscount: { isSet: true, discounts: party.salesDiscounts },
    transportersList: { isSet: true, transporters: party.tranporters ?? [] },
  }),
  [parties.ADD_NEW_PARTY_DETAIL_SUCCESS]: (_state, party: PartyProfile): PartyFormState => ({
    ...initialState,
    basicData: {
      ...initialState.basicData,
      isSet: true,
      id: party.id,
      name: party.name,
      aliasName: party.aliasName ?? '',
      partyType: party.relationType,
      buisnessType: party.gstBusinessType ?? '',
      creditDays: party.creditDays ?? 0,
      openingBalance: party.account.balance,
    },
    primaryContact: toPrimaryContact(party.team?.[0]),
    logoImage: party.logoImage,
  }),
  [parties.UPDATE_BASIC_DETAILS]: ({ basicData }, names: PartyNameUpdate) => {
    Object.assign(basicData, names);
  },
  [parties.ADD_PARTY_UPDATE_PRIMARY_CONTACT]: (state, contact: Contact) => {
    state.primaryContact = toPrimaryContact(contact);
  },
  [parties.UPDATE_GST_DETAILS]: ({ basicData }, details: GstBillingDetails) => {
    Object.assign(basicData, {
      buisnessType: details.gstBusinessType,
      gst: details.gstin,
      panCard: details.pancard,
      addr: details.address,
      pin: String(details.pincode),
      city: details.city,
      state: details.state,
      country: details.country,
    } satisfies Partial<PartyBasicData>);
  },
  [parties.ADD_PARTY_UPDATE_CREDIT_DAYS]: ({ basicData }, creditDays: number) => {
    basicData.creditDays = creditDays;
  },
  [parties.ADD_PARTY_UPDATE_OPENING_BALANCE]: ({ basicData }, { balance, balanceDate, isDebit }: OpeningBalance) => {
    basicData.openingBalance = balance;
    basicData.balanceType = isDebit ? AppStrings.debit : AppStrings.credit;
    basicData.asOf = balanceDate;
  },
  [parties.ADD_PARTY_UPDATE_SHIPPING_ADDR]: ({ shippingDetails }, address: PartyShippingAddress) => {
    put(shippingDetails.address, address);
    shippingDetails.isSet = true;
  },
  [parties.ADD_PARTY_UPDATE_BANK_DETAILS]: ({ bankDetails }, account: PartyBankAccount) => {
    put(bankDetails.accounts, account);
    bankDetails.isSet = true;
  },
  [parties.ADD_PARTY_UPDATE_SECONDARY_CONTACTS]: ({ secondaryContactData }, contact: Contact) => {
    put(secondaryContactData.contacts, contact);
    secondaryContactData.isSet = true;
  },
  [parties.ADD_PARTY_UPDATE_TRANSPORTER_DETAILS]: ({ transportersList }, transporter: TransporterLink) => {
    put(transportersList.transporters, transporter);
    transportersList.isSet = true;
  },
  [parties.ADD_PARTY_UPDATE_SALES_DISCOUNT]: ({ salesDiscount }, discounts: NamedDiscount[]) => {
    discounts.forEach((discount) => put(salesDiscount.discounts, discount));
    salesDiscount.isSet = true;
  },
  [parties.CLAER_ADD_NEW_PARTY_DETAIL]: () => initialState,
});
