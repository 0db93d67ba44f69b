import type { Contact } from '@/company/types';
import { companyAuthFetch, extractData, userAuthFetch } from '@/services/http';
import { path } from '@/services/path';
import type {
  CurrentBalanceReply,
  GstinDetails,
  PartyPage,
  PartyProfile,
  PartyRecord,
  PartyRelation,
  PartySalesDiscount,
} from './types';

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
  ): Promise<PartySalesDiscount[]> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/businesses/${partyId}/sales-discount`, discounts)
      .then(extractData),
  getPartiesContactsById: (companyId: string, partyId: string): Promise<Contact[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/parties/${partyId}/contacts`).then(extractData),
  getPartyGSTDetails: (gstin: string): Promise<GstinDetails> =>
    userAuthFetch.get(path`/configurations/gsint-details/${gstin}`).then(extractData),
};
