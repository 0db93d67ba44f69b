import type { Contact, GeoLocation } from '@/company/types';
import type { StoredFile } from '@/services/fileActions';

/** A party's relation to the company, as the backend stores it. */
export type PartyRelation = 'customer' | 'vendor' | 'transporter' | 'sales_person';

/** A party in lists and pickers. `toParty` creates it from the backend's `PartyRecord`. */
export interface Party {
  id: string;
  name: string;
  aliasName?: string;
  code?: string;
  relationType?: PartyRelation;
  /** "regular", "composite" or "unregistered". */
  gstBusinessType?: string;
  gstin?: string;
  pancard?: string;
  industry?: string;
  address?: string;
  city?: string;
  state?: string;
  country?: string;
  pincode?: string;
  geoLoc?: GeoLocation;
  creditDays?: number;
  primaryContactId?: string;
  bankDetails?: PartyBankAccount[];
  shipping?: PartyShippingAddress[];
  salesDiscounts?: PartySalesDiscount[];
  transporterIds?: TransporterLink[];
  iCompanyId?: string;
  createdAt?: string;
  updatedAt?: string;
  _lowerCaseName?: string;
  /** The party's ledger account. Its statement is requested with this id. */
  refAccountId?: string;
  refAccountName?: string;
  refAccountGroup?: string;
  refPath?: string;
  isSelected?: boolean;
}

/** A party as the backend sends it. The party of a voucher has its id in `refId`. */
export type PartyRecord = Omit<Party, 'id' | 'isSelected'> & { id?: string; _id?: string; refId?: string };

export interface PartyPage {
  data: PartyRecord[];
  totalPages: number;
}

export interface PartyBankAccount {
  id?: string;
  accountName: string;
  accountNumber: string;
  bankName: string;
  branch: string;
  ifscCode: string;
}

export interface PartyShippingAddress {
  id?: string;
  /** The shop's name. */
  name?: string;
  address?: string;
  pincode?: string;
  city?: string;
  state?: string;
  geoLoc?: GeoLocation;
}

export interface TransporterLink {
  id: string;
  name: string;
}

/** A party's sales terms for one item group. */
export interface PartySalesDiscount {
  /** Absent until the discount has been saved. */
  id?: string;
  /** Spelt with a small g here, unlike the `itemGroupId` of voucher lines. */
  itemgroupId: string;
  discountValue: string | number;
  /** "%" for a percentage, otherwise rupees per unit of quantity. */
  discountUnit: string;
  /** True for the wholesale price, false for the retail price. */
  useWholesalePrice: boolean;
  itemGroupName?: string;
}

export type NamedDiscount = PartySalesDiscount & { groupName: string };

export type Picture = StoredFile & { id?: string };

/** A party with all data of its profile. */
export interface PartyProfile {
  id?: string;
  _id?: string;
  name: string;
  aliasName?: string;
  code?: string;
  relationType?: PartyRelation;
  gstBusinessType?: string;
  gstin?: string;
  pancard?: string;
  address?: string;
  city?: string;
  state?: string;
  pincode?: string;
  country?: string;
  creditDays?: number;
  logoImage?: Picture;
  /** The ledger account with its opening balance. */
  account: { name: string; balance: number; balanceDate: string; isDebit: boolean };
  shipping?: PartyShippingAddress[];
  bankDetails?: PartyBankAccount[];
  salesDiscounts?: PartySalesDiscount[];
  transporterIds?: TransporterLink[];
  team?: Contact[];
  /** The id of the member of `team` who is the primary contact. */
  primaryContactId?: string;
}

/** The opening or closing balance of a statement. */
export interface BalanceSummary {
  /** Never negative: `isBalanceDebit` tells debit from credit. */
  balance: number;
  isBalanceDebit: boolean;
  debit: number;
  credit: number;
}

export interface AccountStatementEntry {
  /** The voucher's id. */
  _id: string;
  voucherNo: string;
  type: string;
  createdAt: string;
  issueDate: string;
  isDebit: boolean;
  debit: number;
  credit: number;
  /** The running balance after this line. */
  balance: number;
  branch?: { name: string };
  transactions?: {
    refAccountId: string;
    refAccountName: string;
    refPath?: string;
    debitAmount?: number;
    creditAmount?: number;
  }[];
}

/** How many vouchers of one type a party has, and how many of them are settled. */
export interface PartyVoucherTypeSummary {
  value: string;
  count: number;
  total: number;
  /** Both status keys are empty for voucher types that have no status. */
  finishedStatusKey?: string;
  finishedStatusCount?: number;
  unFinishedStatusKey?: string;
  unFinishedStatusCount?: number;
  orderBy: number;
}

export interface CurrentBalanceReply {
  /** Negative for a credit balance. */
  currentBalance: number;
}

export interface PartyDesignCodeEntry {
  partyDesignCode: string;
}

/** The request that creates a party. The other sections of its profile are saved one by one afterwards. */
export interface NewPartyRequest {
  secondaryContactData: Contact[];
  bankDetails: PartyBankAccount[];
  salesDiscounts: PartySalesDiscount[];
  shipping: PartyShippingAddress[];
  notifyParty: boolean;
  accountData: { isDebit: boolean; balance: number; balanceDate: string };
  businessData: {
    gstBusinessType: string;
    gstin: string;
    pancard: string;
    name: string;
    aliasName: string;
    city: string;
    state: string;
    addr: string;
    creditDays: number;
    balanceType: string;
    openingBalance: number;
    geoLoc: GeoLocation;
    country: string;
    asOf: string;
    address: string;
    industry: string;
    pincode: string;
    relationType?: PartyRelation;
    transporterIds: TransporterLink[];
  };
  primaryContactData: Contact;
  logoImage?: Picture;
}

export interface PartyNameUpdate {
  name: string;
  aliasName: string;
  /** The label, such as "Sales Person". */
  partyType: string;
}

export interface GstBillingDetails {
  gstBusinessType: string;
  gstin: string;
  pancard: string;
  address: string;
  pincode: string;
  city: string;
  state: string;
  country: string;
  /** Only sent after a pincode look-up. Without it, the backend keeps the stored location. */
  geoLoc?: GeoLocation;
}

export interface OpeningBalance {
  /** The amount as the user has typed it. */
  balance: string | number;
  balanceDate: string;
  isDebit: boolean;
}

/** A business that has the user of the party app as a contact, or has shared something with them. */
export interface PartyAppCompany {
  id: string;
  name: string;
  address?: string;
  city?: string;
  state?: string;
  status?: string;
  unReadCount?: number;
  /** The party of which the user is a contact. If there is none, the business's id and the user's own name. */
  party: { id: string; name: string };
  isSelected?: boolean;
}

/** A page of an account's statement, with the opening and closing balance of the whole period. */
export interface StatementPageReply {
  data: {
    openingBalanceSummary: BalanceSummary;
    closingBalanceSummary: BalanceSummary;
    statement: AccountStatementEntry[];
  };
  totalPages: number;
}

/** A page of the statement that a company has shared with the signed-in user. */
export interface SharedStatement {
  /** The company that has shared the statement. The app does not know it yet if the user has opened a link. */
  business?: PartyAppCompany;
  openingBalance?: BalanceSummary;
  closingBalance?: BalanceSummary;
  statement: AccountStatementEntry[];
  totalPages: number;
}

/** A note that the company's users write about a party. The party never sees it. */
export interface InternalNote {
  id: string;
  comment: string;
  /** The party that the note is about. */
  conversationRefId: string;
  conversationRefModelName: string;
  /** The user who wrote the note. */
  iUserId: string;
  createdAt: string;
  updatedAt: string;
}

export type NewInternalNote = Pick<InternalNote, 'comment' | 'conversationRefId'>;

export interface InternalNotePage {
  data: InternalNote[];
  totalPages: number;
}

export interface StatementShareRequest {
  /** Asks for a public link instead of sending the statement to the contacts. */
  generateLink?: boolean;
  shareData: object[];
}
