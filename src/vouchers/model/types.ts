import type { Branch, GeoLocation } from '@/company/types';
import type { Party } from '@/parties/types';
import type {
  DiscountBreakup,
  DiscountSpec,
  ExclusiveDiscountSummary,
  OtherCharge,
  PartySalesDiscount,
  RoundOffCandidate,
  TaxBreakupRow,
  VoucherLineItem,
} from './calculation/types';

/** The branch of a voucher: the company's full record where it is at hand, else what the voucher says of it. */
export type VoucherBranchRef = Pick<Branch, 'id' | 'name' | 'gstBusinessType' | 'state'> & Partial<Branch>;

/** The ledger account that a voucher is booked on. */
export interface AccountTypeRef {
  id?: string;
  name?: string;
  accountGroupName?: string;
  path?: string;
}

export interface VoucherDetails {
  voucherNo?: string;
  branch?: VoucherBranchRef;
  /** Server date text. */
  issueDate?: string;
  accountType?: AccountTypeRef;
}

export interface SupplierDetails {
  supplierInvoiceDate?: string | null;
  supplierInvoiceNo?: string | null;
}

export interface VerifiedByEntry {
  name: string;
  refId: string;
}

export interface VoucherDocument {
  /** Absent until the voucher has been saved with it. */
  id?: string;
  url: string;
  fileType: string;
  name: string;
}

export interface ShippingAddress {
  id?: string;
  name?: string;
  address?: string;
  pincode?: string;
  city?: string;
  state?: string;
  country?: string;
  geoLoc?: GeoLocation;
}

/**
 * A party in a voucher being composed: the record itself, later merged with what the server knows of it. Its terms tell the
 * discount that the voucher takes when it is switched on.
 */
export type VoucherParty = Partial<Party> & {
  refId?: string;
  gstPartyType?: string;
  accountName?: string;
  currentBalance?: number | string;
  /** The balance reply of a saved voucher's party. */
  balanceResp?: { currentBalance?: number };
};

export interface Leg {
  refAccountId: string;
  refAccountName: string;
  refPath?: string;
  debitAmount: number;
  creditAmount: number;
}

/**
 * A voucher as the backend returns it. The fields differ by family and some are absent in old vouchers, so every
 * reader expects them to be missing.
 */
export interface ServerVoucher extends Partial<SupplierDetails> {
  id: string;
  _id: string;
  iCompanyId?: string;
  type: string;
  subType?: string;
  voucherNo: string;
  status?: string;
  createdAt?: string;
  issueDate?: string;
  iBranchId?: string;
  branch?: Partial<VoucherBranchRef>;
  branchGSTBusinessType?: string;
  party?: VoucherParty;
  itemList?: VoucherLineItem[];
  salesDiscounts?: PartySalesDiscount[];
  refAccountId?: string;
  refAccountName?: string;
  refAccountGroup?: string;
  accountGroupName?: string;
  refPath?: string;
  refVoucherId?: string;
  voucherRefNo?: string;
  /** The notes that give back some of a bill. */
  returns?: ReturnOfBill[];
  otherCharges?: OtherCharge[];
  otherChargesAfterTax?: OtherCharge[];
  tax?: TaxBreakupRow[];
  billTaxAmount?: number;
  adjustments?: number;
  /** The key of the request that has changed it last. */
  savedWith?: string;
  billFinalAmount?: number;
  dueAmount?: number;
  paidAmount?: number;
  accountList?: VoucherAccountLine[];
  voucherList?: RecordedVoucher[];
  transaction?: VoucherTransaction;
  transactions?: Leg[];
  documents?: VoucherDocument[];
  reconcileByParty?: { status?: boolean };
  couponDiscount?: DiscountSpec;
  shippingAddress?: ShippingAddress;
  verifiedBy?: VerifiedByEntry[];
  internalNotes?: string | string[];
  sendReceipt?: boolean;
  narration?: string;
  /** Set by the loader: the company's branch of the voucher. */
  selectedBranch?: Branch;
  /** The bill that a note refers to. In the main app the loader reads it, with what the note may return of it. */
  refVoucher?: ReferenceVoucher;
  [field: string]: unknown;
}

/** What voucher drafts of every family share. */
export interface VoucherDraft {
  voucherDetails: VoucherDetails;
  party?: VoucherParty;
  narration: string;
  verifiedBy: VerifiedByEntry[];
  /** The party's own mark that the voucher agrees with its books. */
  reconciled?: boolean;
}

/** The totals and tax rows that follow from the rest of a draft. */
interface DerivedTotals {
  billFinalAmount: number;
  dueAmount: number;
  billItemsPrice: number;
  billDiscountAmount: number;
  billTaxAmount: number;
  billAmountBeforeTax?: number;
  billLineAmountSum: number;
  lineAmountSum: number;
  lineItemQtySum: number;
  otherChargesTotal?: number;
  otherChargesAfterTaxTotal: number;
  tax: TaxBreakupRow[];
  discountBreakup: Partial<DiscountBreakup>;
  /** What the bill may be rounded to. */
  roundOffValue?: RoundOffCandidate[];
}

/** The voucher being composed of the six sales and purchase types. */
export interface PurchaseSalesVoucherDraft extends VoucherDraft, DerivedTotals, SupplierDetails {
  shippingAddress?: ShippingAddress;
  items: VoucherLineItem[];
  otherCharges: OtherCharge[];
  otherChargesAfterTax: OtherCharge[];
  additionalDiscount: DiscountSpec;
  couponDiscount: DiscountSpec;
  salesDiscounts: PartySalesDiscount[];
  hasExclusiveDiscount: boolean;
  /** The round-off that the user chose. */
  adjustments: number;
  /** A saved bill as it was before it was edited. */
  billed?: PurchaseSalesVoucherDraft;
  internalNotes: string | string[];
  sendReceipt: boolean;
  documents: VoucherDocument[];
  vouchersToCombine: ServerVoucher[];
  /** What these vouchers came to by themselves. */
  quoted?: number;
  /** What the last merge of these vouchers brought. */
  merged?: Partial<PurchaseSalesVoucherDraft>;
  parentVoucher?: Partial<PurchaseSalesVoucherDraft>;
  itemLastSaleDetail?: Record<string, unknown>;
  transportation?: unknown;
  subType?: string;
  gstBusinessType: string;
  exclusiveDiscountSummary: ExclusiveDiscountSummary['summary'];
  /** None until the voucher has been saved. */
  id: string | null;
  iBranchId: string | null;
  iCompanyId: string | null;
  createdAt: string | null;
  status: string | null;
  branchGSTBusinessType: string | null;
  selectedBranch: Branch | null;
  initialIssueDate: string | null;
  isHidden: boolean;
  isTaxFree: boolean;
  mutualReconcile: boolean;
  paidAmount: number;
  preparedBy: { id: string; name: string }[];
  readLockEnabled: boolean;
  updateLockEnabled: boolean | null;
  reconcilationInProgress: boolean;
  refVoucherNoIncrementer: number | null;
  refAccountId: string | null;
  transactions: Leg[];
  voucherNoAutoMode: boolean;
  groupWiseItemCount: unknown;
  expenseList: unknown[];
}

/** What the calculation has to know of a draft. */
export type CalculatedDraft = Pick<
  PurchaseSalesVoucherDraft,
  | 'voucherDetails'
  | 'party'
  | 'items'
  | 'additionalDiscount'
  | 'couponDiscount'
  | 'salesDiscounts'
  | 'hasExclusiveDiscount'
  | 'adjustments'
  | 'gstBusinessType'
  | 'otherCharges'
  | 'otherChargesAfterTax'
>;

/** What one note gives back of a bill. */
export interface ReturnOfBill extends Partial<ChargesAndTax> {
  id: string;
  addedWith?: string;
  voucherNo: string;
  party?: VoucherParty;
  billFinalAmount: number;
  itemList: VoucherLineItem[];
}

type Charges = Pick<CalculatedDraft, 'otherCharges' | 'otherChargesAfterTax'>;
type ChargesAndTax = Charges & Pick<DerivedTotals, 'tax' | 'billTaxAmount'>;

/** What other notes have not given back of a bill. */
export interface LeftOfBill extends ChargesAndTax {
  amount: number;
  /** Of its lines, by their numbers. */
  quantities: Record<string, number>;
  /** Another note still gives back what its goods were billed at before the bill was corrected. */
  isDisputed: boolean;
}

/** The voucher that a credit or debit note refers to: first the search hit, then the voucher read by its id. */
export type ReferenceVoucher = Partial<ServerVoucher> & {
  items?: VoucherLineItem[];
  left?: LeftOfBill;
};

export interface CreditDebitNoteVoucherDraft extends VoucherDraft, DerivedTotals, SupplierDetails, Charges {
  /** Absent until the note has been saved. */
  id?: string;
  /** The key of the form in which it was entered: the phone knows its note by it before it has heard the id. */
  addedWith?: string;
  referenceVoucher?: ReferenceVoucher;
  gstBusinessType: string;
  /** The returned lines. */
  items: VoucherLineItem[];
  salesDiscounts: PartySalesDiscount[];
  hasExclusiveDiscount: boolean;
  additionalDiscount: DiscountSpec;
  couponDiscount: DiscountSpec;
  adjustments: number;
  internalNotes: string | string[];
  sendReceipt: boolean;
  documents: VoucherDocument[];
  /** What the search for a reference voucher has found, and the list on screen whose rows these are. */
  salesPurchaseVoucherRefList: ReferenceVoucher[];
  refListLoadedBy?: string;
  refAccountGroup: string;
  refAccountId: string;
  refAccountName: string;
  refPath: string;
  refVoucherId: string;
  status: string;
  subType: string;
  type: string;
  voucherRefNo: string;
  refVoucherNoIncrementer: number;
  transactions: Leg[];
}

/** The money movement of a receipt or payment. */
export interface VoucherTransaction {
  receivedAmount?: number | string;
  transactionType?: string;
  transactionRefNo?: string;
  date?: string;
  receivedFrom?: string;
  /** The key of the payment method; never sent. */
  key?: string;
}

/** One voucher settled by a receipt or payment. */
export interface RecordedVoucher {
  amount: number | string;
  refVoucherType: string;
  refVoucherId: string;
  voucherNo: string;
  date: string;
  refAccountId: string;
  isDebit: boolean;
}

/** A settlement as the screens hold it, with what they show of the settled voucher. */
export interface SettledVoucher extends Partial<RecordedVoucher> {
  id?: string;
  type?: string;
  issueDate?: string;
  branch?: Partial<VoucherBranchRef>;
  narration?: string;
  billFinalAmount?: number;
  dueAmount?: number;
  credit?: number;
  debit?: number;
  balance?: number;
  isBalanceDebit?: boolean;
  transactions?: Leg[];
}

/** One ledger-account line of a receipt, payment or journal. */
export interface VoucherAccountLine {
  adjustmentMethod?: string;
  amount?: number | string;
  creditAmount?: number | string;
  debitAmount?: number | string;
  name?: string;
  refAccountId?: string;
  refAccountName?: string;
  refPath?: string;
  accountGroupName?: string;
  description?: string;
  /** Names a journal line while it is edited: "_0_" for the first; never sent. */
  key?: string;
}

export interface OnAccountEntry {
  paymentMethod?: string;
  account: AccountTypeRef;
  description?: string;
  amountPaid: number | string;
}

export interface AgainstVoucherEntry {
  account: AccountTypeRef;
  description?: string;
  amount: number | string;
  voucherList: SettledVoucher[];
}

export interface ReceiptPaymentVoucherDraft extends VoucherDraft {
  transaction: VoucherTransaction;
  paymentMethod: string;
  onAccount: OnAccountEntry[];
  AgainstVoucher: AgainstVoucherEntry[];
  voucherList: RecordedVoucher[];
  accountList: VoucherAccountLine[];
  billFinalAmount: number;
  type: 'receipt' | 'payment';
  subType: string;
  adjustmentMethod: string;
  refAccountName: string;
  refAccountGroup: string;
  refPath: string;
  accountGroupName: string;
  refAccountId?: string;
  documents?: VoucherDocument[];
}

export interface JournalVoucherDraft extends VoucherDraft, SupplierDetails {
  /** What a saved one moves: less than its lines add up to where one account is debited and credited. */
  billFinalAmount?: number;
  accountList: VoucherAccountLine[];
  debitTotalAmount: number;
  creditTotalAmount: number;
  internalNotes: string | string[];
  sendReceipt: boolean;
  notifyParty: boolean;
  documents: VoucherDocument[];
}
