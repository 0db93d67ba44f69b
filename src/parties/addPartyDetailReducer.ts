import type { Contact } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';
import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type {
  GstBillingDetails,
  NamedDiscount,
  OpeningBalance,
  PartyBankAccount,
  PartyNameUpdate,
  PartyShippingAddress,
  Picture,
  TransporterLink,
} from './types';

export interface PartyBasicData {
  /** False until a party has been loaded or created. */
  isSet: boolean;
  id?: string;
  name: string;
  aliasName: string;
  /** The label, such as "Sales Person". */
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

/** The party whose profile is open for editing, section by section. */
export interface PartyFormState {
  basicData: PartyBasicData;
  primaryContact: Omit<Contact, 'phone'> & { mobile: string };
  logoImage?: Picture;
  secondaryContactData: { contacts: Contact[] };
  shippingDetails: { address: PartyShippingAddress[] };
  bankDetails: { accounts: PartyBankAccount[] };
  salesDiscount: { discounts: NamedDiscount[] };
  transportersList: { transporters: TransporterLink[] };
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
  primaryContact: { id: '', name: '', mobile: '', email: '' },
  secondaryContactData: { contacts: [] },
  shippingDetails: { address: [] },
  bankDetails: { accounts: [] },
  salesDiscount: { discounts: [] },
  transportersList: { transporters: [] },
};

export const toPrimaryContact = ({ id, name, phone, email, profileImage }: Partial<Contact> = {}) =>
  ({
    id: id ?? '',
    name: name ?? '',
    mobile: phone ?? '',
    email: email ?? '',
    profileImage,
  }) satisfies Record<keyof PartyFormState['primaryContact'], unknown>;

/** Replaces the entry with the same id, or appends a new one. */
const replaceOrAppend = <Entry extends { id?: string }>(entries: Entry[], entry: Entry) => {
  const position = entries.findLastIndex(({ id }) => String(id) === String(entry.id));
  entries.splice(position < 0 ? entries.length : position, 1, entry);
};

const fill = (_state: unknown, party: PartyFormState) => party;

const { parties } = ActionTypes;

export const addPartyDetailReducer = tableReducer(initialState, {
  [parties.ADD_PARTY_SET_PARTY_DETAIL]: fill,
  [parties.ADD_NEW_PARTY_DETAIL_SUCCESS]: fill,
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
    replaceOrAppend(shippingDetails.address, address);
  },
  [parties.ADD_PARTY_UPDATE_BANK_DETAILS]: ({ bankDetails }, account: PartyBankAccount) => {
    replaceOrAppend(bankDetails.accounts, account);
  },
  [parties.ADD_PARTY_UPDATE_SECONDARY_CONTACTS]: ({ secondaryContactData }, contact: Contact) => {
    replaceOrAppend(secondaryContactData.contacts, contact);
  },
  [parties.ADD_PARTY_UPDATE_TRANSPORTER_DETAILS]: ({ transportersList }, transporter: TransporterLink) => {
    replaceOrAppend(transportersList.transporters, transporter);
  },
  [parties.ADD_PARTY_UPDATE_SALES_DISCOUNT]: ({ salesDiscount }, discounts: NamedDiscount[]) => {
    discounts.forEach((discount) => replaceOrAppend(salesDiscount.discounts, discount));
  },
  [parties.CLAER_ADD_NEW_PARTY_DETAIL]: () => initialState,
});
