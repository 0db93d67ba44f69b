import type { Branch, GeoLocation } from '@/company/types';
import type { Party } from '@/parties/types';
import type {
  CalculationInputs,
  DiscountBreakup,
  DiscountSpec,
  ExclusiveDiscountSummary,
  OtherCharge,
  PartySalesDiscount,
  RoundOffCandidate,
  TaxBreakupRow,
  VoucherLineItem,
} from './calculation/types';

/** The branch of a voucher. Contains the company's full record if it is loaded, otherwise what the voucher stores. */
export type VoucherBranchRef = Pick<Branch, 'id' | 'name' | 'gstBusinessType' | 'state'> & Partial<Branch>;

/** The ledger account that a voucher is booked to. */
export interface AccountTypeRef {
  id?: string;
  name?: string;
  accountGroupName?: string;
  path?: string;
}

export interface VoucherDetails {
  voucherNo?: string;
  branch?: VoucherBranchRef;
  /** An ISO timestamp, as the backend stores it. */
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
  /** Absent until the voucher has been saved with this document. */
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
 * The party of a voucher draft. At first it is a row of the party list; its balance and full record are added later.
 * Its `salesDiscounts` are used when the user switches the party discount on.
 */
export type VoucherParty = Partial<Party> & {
  refId?: string;
  gstPartyType?: string;
  accountName?: string;
  currentBalance?: number | string;
  /** The backend's reply with the party's balance. Only present in drafts of saved vouchers. */
  balanceResp?: { currentBalance?: number };
};

export interface Leg {
  refAccountId: string;
  refAccountName: string;
  refPath?: string;
  debitAmount: number;
  creditAmount: number;
}

/** A voucher as the backend returns it. Its fields depend on the voucher type, and old vouchers lack some of them. */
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
  /** The credit or debit notes that return goods of this bill. */
  returns?: ReturnOfBill[];
  otherCharges?: OtherCharge[];
  otherChargesAfterTax?: OtherCharge[];
  tax?: TaxBreakupRow[];
  billTaxAmount?: number;
  adjustments?: number;
  /** The `Idempotency-Key` of the latest update; empty before the first one. */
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
  /** The branch's current record. `loadSavedVoucher` adds it. */
  selectedBranch?: Branch;
  /**
   * The bill that a note refers to. In the main app, `loadSavedVoucher` adds it together with what is left to return.
   */
  refVoucher?: ReferenceVoucher;
  [field: string]: unknown;
}

/** Fields that the drafts of all voucher types share. */
export interface VoucherDraft {
  voucherDetails: VoucherDetails;
  party?: VoucherParty;
  narration: string;
  verifiedBy: VerifiedByEntry[];
  /** Whether the party has confirmed that the voucher agrees with its books. */
  reconciled?: boolean;
}

/** Totals and tax rows, calculated from the rest of a draft. */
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
  /** The amounts that the user can round the bill to. */
  roundOffValue?: RoundOffCandidate[];
}

/** The draft that the six sales and purchase types share. */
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
  /** A saved bill as it was before the user edited it. */
  billed?: PurchaseSalesVoucherDraft;
  internalNotes: string | string[];
  sendReceipt: boolean;
  documents: VoucherDocument[];
  vouchersToCombine: ServerVoucher[];
  /** The sum of the totals of `vouchersToCombine`. */
  quoted?: number;
  /** What the last merge of `vouchersToCombine` wrote into the draft. Shows what the user has changed since. */
  merged?: Partial<PurchaseSalesVoucherDraft>;
  parentVoucher?: Partial<PurchaseSalesVoucherDraft>;
  itemLastSaleDetail?: Record<string, unknown>;
  transportation?: unknown;
  subType?: string;
  gstBusinessType: string;
  exclusiveDiscountSummary: ExclusiveDiscountSummary['summary'];
  /** Null until the voucher has been saved. */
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

/** The draft fields that the calculation needs. */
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
> & { referenceVoucher?: Pick<ReferenceVoucher, 'billedGst'> };

/** A credit or debit note, as its bill lists it: with the goods and amounts that it gives back. */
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

/** What is left of a bill after all other notes against it. */
export interface LeftOfBill extends ChargesAndTax {
  amount: number;
  /** The quantity that is left of each billed line, by the line's `indexNo`. */
  quantities: Record<string, number>;
  /** Whether another note still has prices or GST from before the bill was corrected. */
  hasOutdatedNotes: boolean;
}

/** The bill that a credit or debit note refers to. At first only a search result, later the whole voucher. */
export type ReferenceVoucher = Partial<ServerVoucher> & {
  items?: VoucherLineItem[];
  /** The GST registration and states that the bill was written with. They determine the GST of its notes too. */
  billedGst?: Pick<CalculationInputs, 'gstBusinessType' | 'partyState' | 'branchState'>;
  left?: LeftOfBill;
};

export interface CreditDebitNoteVoucherDraft extends VoucherDraft, DerivedTotals, SupplierDetails, Charges {
  /** Absent until the note has been saved. */
  id?: string;
  /** The key of the form in which the note was entered. Identifies the saved note if the reply with its id got lost. */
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
  /**
   * The results of the search for the bill that the note refers to. `refListLoadedBy` is the id of the list that loaded
   * them.
   */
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

/** How and when the money of a receipt or payment was paid. */
export interface VoucherTransaction {
  receivedAmount?: number | string;
  transactionType?: string;
  transactionRefNo?: string;
  date?: string;
  receivedFrom?: string;
  /** The key of the payment method. Only used in the app, never sent. */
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

/** A settlement, with the details of the settled voucher that the screens show. */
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
  /** Identifies a journal line while it is edited, such as "_0_" for the first one. Never sent. */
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
  /** The amount of a saved journal. Less than the sum of its lines if an account is both debited and credited. */
  billFinalAmount?: number;
  accountList: VoucherAccountLine[];
  debitTotalAmount: number;
  creditTotalAmount: number;
  internalNotes: string | string[];
  sendReceipt: boolean;
  notifyParty: boolean;
  documents: VoucherDocument[];
}
