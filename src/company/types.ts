import type { FileToUpload, StoredFile } from '@/services/fileActions';
import type { FinancialYearRange } from '@/utils/financialYear';

/** One entry of the signed-in user's company list. */
export interface Company {
  id: string;
  name: string;
  printName?: string;
  /** "pending-join-approval" until the owner has answered the user's request to join. */
  status?: string;
  address?: string;
  city?: string;
  state?: string;
  primaryBranchId: string;
  logoUrl?: string;
  industry?: string;
  pancard?: string;
  /** Set while the company's online store is open. */
  eShopPathName?: string;
  /** The path name of a store that was closed. */
  eShopPathNameDeleted?: string;
}

/** The open company, as stored on the device for the next start. */
export type SelectedCompanyData = Pick<Company, 'id' | 'primaryBranchId' | 'name' | 'address'>;

export interface GeoLocation {
  lat: number;
  lng: number;
}

/** The values of the registration form. */
export interface NewCompanyDetails {
  industry: string;
  name: string;
  address: string;
  pincode: string;
  city: string;
  state: string;
  country: string;
  /** The text on screen. A `Branch` has the stored key instead. */
  gstBusinessType: string;
  gstin: string;
  /** Only for an unregistered business. For others, the GSTIN contains the PAN. */
  pancard: string;
  geoLoc: GeoLocation;
  logoUrl: StoredFile | '';
  /** The logo while it is only on the phone. */
  logoFile?: FileToUpload;
  legalType?: string;
  /** Identifies the form, so that sending it again doesn't create a second company: see `createOnce`. */
  form?: object;
}

/** A company that somebody else has registered under a similar name. */
export interface SimilarCompany {
  id: string;
  name: string;
  gstin?: string;
  address?: string;
}

export interface Branch {
  id: string;
  name: string;
  gstBusinessType: string;
  gstin: string;
  address: string;
  city: string;
  state: string;
  country: string;
  pincode: string;
  geoLoc?: GeoLocation;
}

/** The user's settings for the open company. The `id` is absent until they have been loaded. */
export interface CompanySettings {
  id?: string;
  financialYear: FinancialYearRange;
}

/** The company's credentials for the hosted item search. */
export interface AlgoliaConfig {
  apiKey?: string;
  applicationId?: string;
}

/** A background job of the backend. The app only shows updates of item groups. */
export interface ProgressTracker {
  id: string;
  requestId: string;
  name: string;
  itemGroupId?: string;
  isCompleted: boolean;
  currentStatusInPercentage: number | string;
}

export interface TeamMember {
  id: string;
  name: string;
}

/** A person in the company's contacts. */
export interface Contact {
  /** Empty until the backend has stored the contact. */
  id: string;
  name: string;
  phone: string;
  email?: string;
  profileImage?: StoredFile & { id?: string };
}

export interface CompanyTokenReply {
  accessToken?: { id?: string; iCompanyId?: string };
  eShopPathName?: string;
}

/** A ledger account; `balance` is its opening balance. */
export interface CompanyAccount {
  id: string;
  iCompanyId?: string;
  name: string;
  aliasName?: string;
  accountGroupId?: string;
  accountGroupName?: string;
  path?: string;
  isDefault?: boolean;
  isDebit?: boolean;
  balance?: number;
  balanceDate?: string;
  description?: string;
  /** Only for a party's account: the id of the party. */
  businessId?: string;
  business?: {
    name: string;
    aliasName?: string;
    address?: string;
    city?: string;
    state?: string;
    pincode?: string;
    gstBusinessType?: string;
    relationType?: string;
  };
  creditAmount?: number;
  debitAmount?: number;
}

export interface AccountPage {
  data: CompanyAccount[];
  totalPages: number;
}

/** The request for a new ledger account. `balance` is sent as the user typed it. */
export interface NewAccount {
  name: string;
  aliasName: string;
  accountGroupId: string;
  isDebit: boolean;
  isDefault: boolean;
  path: string;
  businessId: string;
  description: string;
  accountGroupName: string;
  balance: string;
  balanceDate: string;
}

/** A group in the chart of accounts. `path` names it from the root, such as "current-assets/cash-in-hand". */
export interface AccountGroup {
  id: string;
  name: string;
  path: string;
  isDefault: boolean;
}

export interface BankAccount {
  id: string;
  accountName: string;
  accountNumber: string;
  bankName: string;
  branch: string;
  ifscCode: string;
}

/** Fields that are left out stay unchanged. */
export type BankAccountChange = Partial<BankAccount> & Pick<BankAccount, 'id'>;

export interface ReferredUser {
  name: string;
  phone: string;
}

/** The users who have joined with a user's invite code. */
export interface ReferralList {
  count: number;
  referredUsers: ReferredUser[];
}

/** The fields of a stock item that complete the lines of a saved voucher. */
export interface InventoryRecord {
  id: number | string;
  name: string;
}
