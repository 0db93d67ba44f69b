import type { FileToUpload, StoredFile } from '@/services/fileActions';
import type { FinancialYearRange } from '@/utils/financialYear';

/** One entry of the signed-in user's company list. */
export interface Company {
  id: string;
  name: string;
  printName?: string;
  /** "pending-join-approval" while the user's request to join waits. */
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

/** The open company, as the device remembers it over a restart. */
export type SelectedCompanyData = Pick<Company, 'id' | 'primaryBranchId' | 'name' | 'address'>;

export interface GeoLocation {
  lat: number;
  lng: number;
}

/** What the registration form has collected. */
export interface NewCompanyDetails {
  industry: string;
  name: string;
  address: string;
  pincode: string;
  city: string;
  state: string;
  country: string;
  /** The shown text, unlike that of a `Branch`. */
  gstBusinessType: string;
  gstin: string;
  /** Of an unregistered business; its GSTIN tells that of others. */
  pancard: string;
  geoLoc: GeoLocation;
  logoUrl: StoredFile | '';
  /** The logo while it is still on the phone. */
  logoFile?: FileToUpload;
  legalType?: string;
  /** Stands for the form that this was typed into, however often it is sent: see `createOnce`. */
  form?: object;
}

/** A company that others have registered under a like name. */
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

/** The user's settings for the open company; without an `id` until they have been loaded. */
export interface CompanySettings {
  id?: string;
  financialYear: FinancialYearRange;
}

/** The company's credentials for the hosted item search. */
export interface AlgoliaConfig {
  apiKey?: string;
  applicationId?: string;
}

/** A job that runs on the server; the app follows the updates of item groups. */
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

/** A person whom the company knows. */
export interface Contact {
  /** Empty until the server has stored the person. */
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
  /** The party whose account this is. */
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

/** What a new ledger account is created from. `balance` is sent as it was typed. */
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

/** Where an account stands in the books; its `path` leads there from the root. */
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

/** What it leaves out stays as it is. */
export type BankAccountChange = Partial<BankAccount> & Pick<BankAccount, 'id'>;

export interface ReferredUser {
  name: string;
  phone: string;
}

/** Who has joined with a user's code. */
export interface ReferralList {
  count: number;
  referredUsers: ReferredUser[];
}

/** An item of the inventory, as far as it completes the lines of a voucher. */
export interface InventoryRecord {
  id: number | string;
  name: string;
}
