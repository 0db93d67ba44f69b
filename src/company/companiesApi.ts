import type { StoredFile } from '@/services/fileActions';
import { companyAuthFetch, extractData, userAuthFetch } from '@/services/http';
import { path } from '@/services/path';
import { keyOf, sentWith } from '@/services/requestKeys';
import type {
  AlgoliaConfig,
  Branch,
  Company,
  CompanySettings,
  Contact,
  InventoryRecord,
  ProgressTracker,
  ReferralList,
  TeamMember,
} from './types';

interface OfCompany {
  companyId: string;
}

interface ContactPageRequest extends OfCompany {
  page: number;
  searchText?: string;
  searchBy: string;
  /** The ids of the parties, each followed by a comma. */
  partyIds?: string;
}

export const companiesApi = {
  getCompanies: (userId: string): Promise<Company[]> =>
    userAuthFetch.get(path`/i-users/${userId}/companies`).then(extractData),
  getBranches: (companyId: string): Promise<Branch[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/i-branches`).then(extractData),
  getInventoryItems: (companyId: string): Promise<InventoryRecord[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/items/include-group`).then(extractData),
  setInventoryItem: <Item>(companyId: string, item: object, key: string): Promise<Item> =>
    companyAuthFetch.post(path`/i-companies/${companyId}/items`, item, sentWith(key)).then(extractData),
  getTeamMembersName: (companyId: string): Promise<TeamMember[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/team/names`).then(extractData),
  getAlgoliaToken: ({ companyId }: OfCompany): Promise<AlgoliaConfig> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/algolia-api-key`).then(extractData),
  getCompanyContact: ({
    companyId,
    page,
    searchText,
    searchBy,
    partyIds,
  }: ContactPageRequest): Promise<{ data: Contact[]; totalPages: number }> =>
    companyAuthFetch
      .get(
        path`/i-companies/${companyId}/contacts/page/${page}?searchBy=${searchBy}` +
          (searchText ? path`&searchText=${searchText}` : '') +
          (partyIds ? path`&partiesId=${partyIds}` : ''),
      )
      .then(extractData),
  getCompanySettings: ({ companyId, userId }: OfCompany & { userId: string }): Promise<CompanySettings> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/i-users/${userId}/user-company-settings`).then(extractData),
  updateUserCompanySettings: ({
    companyId,
    userId,
    userSettingId,
    payload,
  }: OfCompany & { userId: string; userSettingId: string; payload: object }): Promise<CompanySettings> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/i-users/${userId}/user-company-settings/${userSettingId}`, payload)
      .then(extractData),
  deleteCompanyImage: ({ companyId, imageId }: OfCompany & { imageId: string }): Promise<unknown> =>
    companyAuthFetch.delete(path`/i-companies/${companyId}/images/${imageId}`).then(extractData),
  updateCompanyImage: ({ companyId, data }: OfCompany & { data: StoredFile }): Promise<unknown> =>
    companyAuthFetch.post(path`/i-companies/${companyId}/logo-image`, data, sentWith(keyOf('logo'))).then(extractData),
  createEshop: ({ companyId, shopName }: OfCompany & { shopName: string }): Promise<{ success?: boolean }> =>
    companyAuthFetch.put(path`/i-companies/${companyId}/update-e-shop`, { name: shopName }).then(extractData),
  disableShop: ({ companyId }: OfCompany): Promise<unknown> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/e-shop/disable`, undefined, sentWith(keyOf('e-shop')))
      .then(extractData),
  enableShop: ({ companyId }: OfCompany): Promise<unknown> =>
    companyAuthFetch
      .put(path`/i-companies/${companyId}/e-shop/enable`, undefined, sentWith(keyOf('e-shop')))
      .then(extractData),
  getReferralList: ({ userId }: { userId: string }): Promise<ReferralList> =>
    userAuthFetch.get(path`/i-users/${userId}/referrals`).then(extractData),
  getCompanyProgressTrackers: ({ companyId }: OfCompany): Promise<ProgressTracker[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/progress-trackers`).then(extractData),
  getProgressTrackerDetail: ({ companyId, trackerId }: OfCompany & { trackerId: string }): Promise<ProgressTracker> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/progress-trackers/${trackerId}`).then(extractData),
  registerFCMToken: ({ companyId, token }: OfCompany & { token: string }): Promise<unknown> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/user-notification-tokens`, { firebaseToken: token })
      .then(extractData),
  updateCompany: ({ companyId, data }: OfCompany & { data: object }): Promise<unknown> =>
    companyAuthFetch.put(path`/i-companies/${companyId}`, data).then(extractData),
  updateBranch: ({ companyId, branchId, data }: OfCompany & { branchId: string; data: object }): Promise<unknown> =>
    companyAuthFetch.put(path`/i-companies/${companyId}/i-branches/${branchId}`, data).then(extractData),
  addBranch: ({ companyId, data }: OfCompany & { data: object }, key: string): Promise<{ id?: string }> =>
    companyAuthFetch.post(path`/i-companies/${companyId}/i-branch`, data, sentWith(key)).then(extractData),
  deleteBranch: ({ companyId, branchId, data }: OfCompany & { branchId: string; data?: object }): Promise<unknown> =>
    companyAuthFetch.delete(path`/i-companies/${companyId}/i-branches/${branchId}/soft`, data).then(extractData),
  fetchBankIFSC: ({
    companyId,
    ifsccode,
  }: OfCompany & { ifsccode: string }): Promise<{ bank: string; branch: string }> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/ifsc/${ifsccode}`).then(extractData),
};
