import { AppStrings } from '@/resources/AppStrings';

export type VoucherTypeKey =
  | 'PURCHASE'
  | 'SALES'
  | 'RECEIPT'
  | 'PAYMENT'
  | 'CREDIT_NOTE'
  | 'DEBIT_NOTE'
  | 'SCHALLAN'
  | 'PCHALLAN'
  | 'SESTIMATION'
  | 'PESTIMATION'
  | 'JOURNAL';

/**
 * A tab of a voucher list. The first one has the type "derived" and shows all vouchers, each of the others those with
 * one status.
 */
export interface VoucherListTab {
  position: number;
  title: string;
  type?: 'derived';
  /** The `status` of the vouchers in this tab. */
  status?: VoucherStatus;
}

type VoucherStatus = 'paid' | 'unpaid' | 'used' | 'unused';

export interface VoucherTypeConfig {
  /** The backend's name for the type. */
  value: string;
  /** The type's name in the paths of list and update requests. */
  apiKey: string;
  headerTitle: string;
  tabs: VoucherListTab[];
  /** The groups of ledger accounts from which the user can choose one for the voucher. */
  voucherAccount?: string[];
  enabled: boolean;
  /**
   * The backend's name for the type in search results. It can be misleading: a sales challan is a "linked_pestimation".
   */
  searchType: string;
  subType?: string;
  /** The `value` of the type into which the user can convert these vouchers. */
  convertedIn?: 'purchase' | 'sales';
  conversionKey?: string;
  canConvert?: boolean;
}

type VoucherType = string | null | undefined;

const tabs = (first: string, ...statuses: VoucherStatus[]): VoucherListTab[] => [
  { position: 0, title: first, type: 'derived' },
  ...statuses.map((status, index) => ({ position: index + 1, title: AppStrings[status], status })),
];
const paidTabs = tabs(AppStrings.all, 'paid', 'unpaid');
const usedTabs = tabs(AppStrings.all, 'unused', 'used');
const totalTabs = tabs(AppStrings.total);

export const voucherConfigurator: Record<VoucherTypeKey, VoucherTypeConfig> = {
  PURCHASE: {
    value: 'purchase',
    apiKey: 'purchase',
    headerTitle: AppStrings.purchaseVouchers,
    tabs: paidTabs,
    voucherAccount: ['purchases-accounts'],
    enabled: true,
    searchType: 'purchase',
  },
  SALES: {
    value: 'sales',
    apiKey: 'sales',
    headerTitle: AppStrings.salesVouchers,
    tabs: paidTabs,
    voucherAccount: ['sales-accounts'],
    enabled: true,
    searchType: 'sales',
    subType: 'linked_sestimation',
  },
  RECEIPT: {
    value: 'receipt',
    apiKey: 'receipt',
    headerTitle: AppStrings.reciptVouchers,
    tabs: totalTabs,
    voucherAccount: ['bank-accounts', 'cash-in-hand'],
    enabled: true,
    searchType: 'receipt',
  },
  PAYMENT: {
    value: 'payment',
    apiKey: 'payment',
    headerTitle: AppStrings.paymentVoucher,
    tabs: totalTabs,
    voucherAccount: ['bank-accounts', 'cash-in-hand'],
    enabled: true,
    searchType: 'payment',
  },
  CREDIT_NOTE: {
    value: 'credit_note',
    apiKey: 'credit',
    headerTitle: AppStrings.creditNoteVouchers,
    tabs: usedTabs,
    voucherAccount: ['sales-accounts'],
    enabled: true,
    searchType: 'credit_note',
  },
  DEBIT_NOTE: {
    value: 'debit_note',
    apiKey: 'debit',
    headerTitle: AppStrings.debitNoteVouchers,
    tabs: usedTabs,
    voucherAccount: ['purchases-accounts'],
    enabled: true,
    searchType: 'debit_note',
  },
  SCHALLAN: {
    value: 'schallan',
    apiKey: 'challan',
    headerTitle: AppStrings.salesChallanVouchers,
    tabs: paidTabs,
    voucherAccount: ['sales-challan'],
    enabled: true,
    searchType: 'linked_pestimation',
    convertedIn: 'sales',
    conversionKey: 'challan',
    canConvert: false,
  },
  PCHALLAN: {
    value: 'pchallan',
    apiKey: 'pchallan',
    headerTitle: AppStrings.purchaseChallanVouchers,
    tabs: paidTabs,
    voucherAccount: ['purchase-challan'],
    enabled: true,
    searchType: 'linked_pchallan',
    convertedIn: 'purchase',
    conversionKey: 'challan',
    canConvert: false,
  },
  SESTIMATION: {
    value: 'sestimation',
    apiKey: 'sestimation',
    headerTitle: AppStrings.salesEstimationVouchers,
    tabs: paidTabs,
    voucherAccount: ['sales-estimation'],
    enabled: true,
    searchType: 'linked_sestimation',
    convertedIn: 'sales',
    conversionKey: 'sestimation',
    canConvert: true,
  },
  PESTIMATION: {
    value: 'pestimation',
    apiKey: 'pestimation',
    headerTitle: AppStrings.purchaseEstimationVouchers,
    tabs: paidTabs,
    voucherAccount: ['purchases-estimation'],
    enabled: true,
    searchType: 'pestimation',
    convertedIn: 'purchase',
    conversionKey: 'pestimation',
    canConvert: false,
  },
  JOURNAL: {
    value: 'journal',
    apiKey: 'journal',
    headerTitle: AppStrings.journalVouchers,
    tabs: totalTabs,
    enabled: true,
    searchType: 'journal',
  },
};

const voucherTypeKeys = Object.keys(voucherConfigurator) as VoucherTypeKey[];

/** Each key as a constant for comparisons, such as `VOUCHERS.SALES`. */
export const VOUCHERS = Object.fromEntries(voucherTypeKeys.map((key) => [key, key])) as {
  [Key in VoucherTypeKey]: Key;
};

const configOf = (type: VoucherType): VoucherTypeConfig | undefined => {
  const key = type?.toUpperCase() ?? '';
  return Object.hasOwn(voucherConfigurator, key) ? voucherConfigurator[key as VoucherTypeKey] : undefined;
};

const isOneOf = (type: VoucherType, ...keys: VoucherTypeKey[]): boolean =>
  keys.some((key) => key === type?.toUpperCase());

export const getVoucherTypeKeyFromValue = (value: VoucherType): VoucherTypeKey | undefined =>
  voucherTypeKeys.find((key) => voucherConfigurator[key].value === value);

/** The display name of one voucher, such as "Credit Note", for the backend's name of its type. */
export const nameOfVoucherType = (value: VoucherType): string => {
  const key = getVoucherTypeKeyFromValue(value);
  return key ? voucherConfigurator[key].headerTitle.replace(/( Voucher)?s$/, '') : (value ?? '');
};

export const getVoucherTypeFromValue = (searchType: VoucherType): VoucherTypeKey | undefined =>
  voucherTypeKeys.find((key) => voucherConfigurator[key].searchType === searchType);

export const isPurchaseVoucher = (type: VoucherType): boolean => isOneOf(type, 'PURCHASE');
export const isSalesVoucher = (type: VoucherType): boolean => isOneOf(type, 'SALES');
export const isReceiptVoucher = (type: VoucherType): boolean => isOneOf(type, 'RECEIPT');
export const isPaymentVoucher = (type: VoucherType): boolean => isOneOf(type, 'PAYMENT');
export const isCreditNoteVoucher = (type: VoucherType): boolean => isOneOf(type, 'CREDIT_NOTE');
export const isDebitNoteVoucher = (type: VoucherType): boolean => isOneOf(type, 'DEBIT_NOTE');
export const isJournal = (type: VoucherType): boolean => isOneOf(type, 'JOURNAL');
export const isSalesChallanVoucher = (type: VoucherType): boolean => isOneOf(type, 'SCHALLAN');
export const isPurchaseChallanVoucher = (type: VoucherType): boolean => isOneOf(type, 'PCHALLAN');
export const isCreditDebitVoucher = (type: VoucherType): boolean => isOneOf(type, 'CREDIT_NOTE', 'DEBIT_NOTE');
export const isSettlement = (type: VoucherType): boolean => isOneOf(type, ...settlementKeys);

export const isSalesRelatedVoucher = (type: VoucherType): boolean => isOneOf(type, ...salesKeys);

export const isPurchaseRelatedVoucher = (type: VoucherType): boolean => {
  if (!type) throw new Error('No voucher type passed');
  return isOneOf(type, ...purchaseKeys);
};

const settlementKeys = ['RECEIPT', 'PAYMENT'] as const;

/** The two voucher types that record a payment and can settle other vouchers with it. */
export type SettlementKey = (typeof settlementKeys)[number];

/** Accepts keys such as "RECEIPT", but not the backend's names such as "receipt". */
export const isSettlementKey = (key: VoucherType): key is SettlementKey =>
  settlementKeys.some((member) => member === key);

export const noteKeys = ['CREDIT_NOTE', 'DEBIT_NOTE'] as const;

/** The two types that return goods. */
export type NoteKey = (typeof noteKeys)[number];

/** Accepts keys such as "CREDIT_NOTE", but not the backend's names such as "credit_note". */
export const isNoteKey = (key: VoucherType): key is NoteKey => noteKeys.some((member) => member === key);

export const purchaseKeys = ['PURCHASE', 'PCHALLAN', 'PESTIMATION'] as const;
export const salesKeys = ['SALES', 'SCHALLAN', 'SESTIMATION'] as const;

const purchaseAndSalesKeys = [...purchaseKeys, ...salesKeys];

/** The six types that share the sales and purchase draft. */
export type PurchaseSalesVoucherKey = (typeof purchaseAndSalesKeys)[number];

/** Accepts keys such as "SALES", but not the backend's names such as "sales". */
export const isTypeOfPurchaseOrSale = (key: VoucherType): key is PurchaseSalesVoucherKey =>
  purchaseAndSalesKeys.some((member) => member === key);

/** The name of the type into which vouchers of this type can be converted, such as "Sales". Shown on a button. */
export const getConvertedInType = (key: VoucherType): string => {
  const convertedIn = key === key?.toUpperCase() ? configOf(key)?.convertedIn : undefined;
  return convertedIn ? convertedIn[0].toUpperCase() + convertedIn.slice(1) : '';
};

export const getCombinedVoucherParentType = (type: VoucherType): 'purchase' | 'sales' | undefined =>
  configOf(type)?.convertedIn;

export const getVoucherAccountOfType = (type: VoucherType): string[] | undefined => configOf(type)?.voucherAccount;

export const isCombineFeatureAvailableForVoucherType = (type: VoucherType): boolean =>
  configOf(type)?.canConvert ?? false;
