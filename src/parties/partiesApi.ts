import type { Contact } from '@/company/types';
import { getPartyGSTDetails } from '@/services/gstinActions';
import { companyAuthFetch, extractData, userAuthFetch } from '@/services/http';
import { path } from '@/services/path';
import { keyOf, sentWith } from '@/services/requestKeys';
import type {
  CurrentBalanceReply,
  GstBillingDetails,
  InternalNotePage,
  NewInternalNote,
  NewPartyRequest,
  OpeningBalance,
  PartyAppCompany,
  PartyBankAccount,
  PartyDesignCodeEntry,
  PartyNameUpdate,
  PartyPage,
  PartyProfile,
  PartyRecord,
  PartyRelation,
  PartySalesDiscount,
  PartyShippingAddress,
  Picture,
  TransporterLink,
} from './types';

interface PartyIds {
  companyId: string;
  partyId: string;
}

interface NoteIds {
  companyId: string;
  internalNoteId: string;
}

export const partiesApi = {
  getParties: (companyId: string, page = 1, relationType?: PartyRelation): Promise<PartyPage> =>
    companyAuthFetch
      .get(
        path`/i-companies/${companyId}/businesses/page/${page}?` +
          (relationType ? path`&relationType=${relationType}` : ''),
      )
      .then(extractData),
  searchParties: (companyId: string, searchText: string, page: number): Promise<PartyPage> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/businesses/page/${page}?searchText=${searchText}`)
      .then(extractData),
  getCurrentBalance: (companyId: string, partyId: string): Promise<CurrentBalanceReply> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/businesses/${partyId}/current-balance`).then(extractData),
  getPartyDetail: (companyId: string, partyId: string): Promise<PartyRecord> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/businesses/${partyId}`).then(extractData),
  getPartyProfile: (companyId: string, partyId: string): Promise<PartyProfile> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/party-profile/${partyId}`).then(extractData),
  getPartySalesDiscount: (companyId: string, partyId: string): Promise<PartySalesDiscount[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/businesses/${partyId}/party-sales-discount`).then(extractData),
  setPartySalesDiscount: (
    companyId: string,
    partyId: string,
    discounts: PartySalesDiscount[],
  ): Promise<PartySalesDiscount[]> => {
    const address = path`/i-companies/${companyId}/businesses/${partyId}/sales-discount`;
    return companyAuthFetch.post(address, discounts, sentWith(keyOf(address))).then(extractData);
  },
  getPartiesContactsById: (companyId: string, partyId: string): Promise<Contact[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/parties/${partyId}/contacts`).then(extractData),
  getPartyGSTDetails,
  getPartiesTransporter: ({
    companyId,
    page = 1,
    searchText,
  }: {
    companyId: string;
    page?: number;
    searchText?: string;
  }): Promise<PartyPage> =>
    companyAuthFetch
      .get(
        path`/i-companies/${companyId}/businesses/page/${page}?relationType=transporter` +
          (searchText ? path`&searchText=${searchText}` : '') +
          '&searchBy=name',
      )
      .then(extractData),

  // Creating a party and saving the sections of its profile
  addNewParty: (companyId: string, party: NewPartyRequest, key: string): Promise<{ id: string }> =>
    companyAuthFetch.post(path`/i-companies/${companyId}/business-profile`, party, sentWith(key)).then(extractData),
  updatePartyDetail: (companyId: string, partyId: string, names: Partial<PartyNameUpdate>): Promise<unknown> =>
    companyAuthFetch.put(path`/i-companies/${companyId}/businesses/${partyId}/name`, names).then(extractData),
  updateGstBilling: (
    companyId: string,
    partyId: string,
    details: Partial<GstBillingDetails>,
  ): Promise<GstBillingDetails> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/businesses/${partyId}/billing-details`, details)
      .then(extractData),
  updateCreditDays: (companyId: string, partyId: string, terms: { creditDays: number }): Promise<unknown> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/business/${partyId}/update-credit-days`, terms)
      .then(extractData),
  updateOpeningBalance: (companyId: string, partyId: string, balance: OpeningBalance): Promise<unknown> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/businesses/${partyId}/opening-balance`, balance)
      .then(extractData),
  addShippingDetails: (
    companyId: string,
    partyId: string,
    address: PartyShippingAddress,
    key: string,
  ): Promise<PartyShippingAddress> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/businesses/${partyId}/shipping-address`, address, sentWith(key))
      .then(extractData),
  updateShippingDetails: (
    companyId: string,
    partyId: string,
    addressId: string,
    address: PartyShippingAddress,
  ): Promise<PartyShippingAddress> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/businesses/${partyId}/shipping-address/${addressId}`, address)
      .then(extractData),
  addPartyBankDetails: (
    companyId: string,
    partyId: string,
    account: PartyBankAccount,
    key: string,
  ): Promise<PartyBankAccount> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/businesses/${partyId}/bank-details`, account, sentWith(key))
      .then(extractData),
  updatePartyBankDetails: (
    companyId: string,
    partyId: string,
    accountId: string,
    account: Partial<PartyBankAccount>,
  ): Promise<PartyBankAccount> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/businesses/${partyId}/bank-details/${accountId}`, account)
      .then(extractData),
  addPartyContacts: (companyId: string, partyId: string, contact: Contact, key: string): Promise<{ id: string }> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/businesses/${partyId}/contacts`, contact, sentWith(key))
      .then(extractData),
  updatePartyContacts: (
    companyId: string,
    partyId: string,
    contactId: string,
    contact: Partial<Contact> & { replaces?: object[] },
  ): Promise<{ id?: string }> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/businesses/${partyId}/contacts/${contactId}`, contact)
      .then(extractData),
  addPartyTransporter: (
    companyId: string,
    partyId: string,
    transporter: TransporterLink,
    key: string,
  ): Promise<object> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/businesses/${partyId}/transporters`, transporter, sentWith(key))
      .then(extractData),

  // Pictures of parties and contacts
  addPartyProfileImage: (companyId: string, partyId: string, picture: Picture): Promise<unknown> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/parties/${partyId}/image`, picture, sentWith(keyOf(`${partyId} image`)))
      .then(extractData),
  addPartyContactImage: (companyId: string, contactId: string, picture: Picture): Promise<unknown> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/contacts/${contactId}/image`, picture, sentWith(keyOf(`${contactId} image`)))
      .then(extractData),
  updatePartyProfileImage: (companyId: string, imageId: string, picture: Picture): Promise<unknown> =>
    companyAuthFetch.put(path`/i-companies/${companyId}/images/${imageId}`, picture).then(extractData),
  getPartyDesignCodes: ({ companyId, partyId }: PartyIds): Promise<PartyDesignCodeEntry[]> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/businesses/${partyId}/items/party-design-codes`)
      .then(extractData),

  getInternalNotes: ({ companyId, partyId, page }: PartyIds & { page: number }): Promise<InternalNotePage> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/internal-note/${partyId}/page/${page}`).then(extractData),
  addInternalNotes: (
    { companyId, data }: { companyId: string; data: NewInternalNote },
    key: string,
  ): Promise<{ id?: string }> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/internal-note?include=Business`, data, sentWith(key))
      .then(extractData),
  updateInternalNotes: ({
    companyId,
    internalNoteId,
    data,
  }: NoteIds & { data: NewInternalNote & { replaces?: object[] } }): Promise<unknown> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/internal-notes/${internalNoteId}`, { ...data, iCompanyId: companyId })
      .then(extractData),
  deleteInternalNotes: ({ companyId, internalNoteId }: NoteIds): Promise<unknown> =>
    companyAuthFetch.delete(path`/i-companies/${companyId}/internal-notes/${internalNoteId}`).then(extractData),

  /** The businesses that have the signed-in user as a contact, or have shared something with them. */
  getPartiesListForPartyApp: (): Promise<PartyAppCompany[]> =>
    userAuthFetch.get('/contacts/i-companies').then(extractData),
};
