/**
 * The eleven voucher types with the names that the app uses for them: `path` in requests that create a voucher,
 * `segment` in requests that list or update vouchers, and `searchType` in search results. Voucher numbers begin with
 * `prefix`.
 */
export const voucherTypes = [
  { value: 'sales', path: 'sales', segment: 'sales', searchType: 'sales', prefix: 'SA', title: 'Sales' },
  { value: 'purchase', path: 'purchase', segment: 'purchase', searchType: 'purchase', prefix: 'PU', title: 'Purchase' },
  { value: 'receipt', path: 'receipt', segment: 'receipt', searchType: 'receipt', prefix: 'RE', title: 'Receipt' },
  { value: 'payment', path: 'payment', segment: 'payment', searchType: 'payment', prefix: 'PA', title: 'Payment' },
  {
    value: 'credit_note',
    path: 'credit',
    segment: 'credit',
    searchType: 'credit_note',
    prefix: 'CN',
    title: 'Credit Note',
  },
  { value: 'debit_note', path: 'debit', segment: 'debit', searchType: 'debit_note', prefix: 'DN', title: 'Debit Note' },
  {
    value: 'schallan',
    path: 'schallan',
    segment: 'challan',
    searchType: 'linked_pestimation',
    prefix: 'SC',
    title: 'Sales Challan',
  },
  {
    value: 'pchallan',
    path: 'pchallan',
    segment: 'pchallan',
    searchType: 'linked_pchallan',
    prefix: 'PC',
    title: 'Purchase Challan',
  },
  {
    value: 'sestimation',
    path: 'sestimation',
    segment: 'sestimation',
    searchType: 'linked_sestimation',
    prefix: 'SE',
    title: 'Sales Estimation',
  },
  {
    value: 'pestimation',
    path: 'pestimation',
    segment: 'pestimation',
    searchType: 'pestimation',
    prefix: 'PE',
    title: 'Purchase Estimation',
  },
  { value: 'journal', path: 'journal', segment: 'journal', searchType: 'journal', prefix: 'JO', title: 'Journal' },
] as const;

export type VoucherType = (typeof voucherTypes)[number]['value'];

interface Bookkeeping {
  /** "items" for vouchers with items, including notes; "money" for receipts and payments. */
  family: 'items' | 'money' | 'journal';
  /** Whether the voucher debits the party's account. */
  isDebit: boolean;
  /** Type of the account that is used if the voucher names none. */
  accountType?: string;
  /** Whether the voucher stays open until receipts or payments have settled it. */
  canBeSettled?: boolean;
  /**
   * Set for vouchers that are not final. Balances and reports count them only if the request's `include` contains this
   * word.
   */
  inProgress?: 'estimation' | 'challan';
}

export const bookkeeping: Record<VoucherType, Bookkeeping> = {
  sales: { family: 'items', isDebit: true, accountType: 'sales-accounts', canBeSettled: true },
  purchase: { family: 'items', isDebit: false, accountType: 'purchases-accounts', canBeSettled: true },
  credit_note: { family: 'items', isDebit: false, accountType: 'sales-accounts', canBeSettled: true },
  debit_note: { family: 'items', isDebit: true, accountType: 'purchases-accounts', canBeSettled: true },
  schallan: { family: 'items', isDebit: true, accountType: 'sales-challan', inProgress: 'challan' },
  pchallan: { family: 'items', isDebit: false, accountType: 'purchase-challan', inProgress: 'challan' },
  sestimation: { family: 'items', isDebit: true, accountType: 'sales-estimation', inProgress: 'estimation' },
  pestimation: { family: 'items', isDebit: false, accountType: 'purchases-estimation', inProgress: 'estimation' },
  receipt: { family: 'money', isDebit: false },
  payment: { family: 'money', isDebit: true },
  journal: { family: 'journal', isDebit: false },
};

/** Value of `include` in the app's reports, and for the account balances that it shows. */
export const ALL_IN_PROGRESS = 'estimation,challan';

/** All final voucher types, plus estimations or challans if `asked` contains these words. */
export const countedTypes = (asked: string[] = []): VoucherType[] =>
  voucherTypes
    .map(({ value }) => value)
    .filter((type) => !bookkeeping[type].inProgress || asked.includes(bookkeeping[type].inProgress));

/** Whether the voucher adds goods to the stock. All other vouchers with items take goods out. */
export const isInward = (type: VoucherType): boolean =>
  bookkeeping[type].family === 'items' && !bookkeeping[type].isDebit;

/**
 * Whether the company buys goods with the voucher, or returns them to the vendor. Only these vouchers determine the
 * cost of the stock.
 */
export const isBought = (type: VoucherType): boolean => bookkeeping[type].accountType?.startsWith('purchase') ?? false;

const listed = (types: VoucherType[]) => `(${types.map((type) => `'${type}'`)})`;

const every = voucherTypes.map(({ value }) => value);

/**
 * SQL list of all types. Lets a query use an index in which the type comes before the date. As a condition for
 * `countsAs`, it also leaves out vouchers that have been converted into another one.
 */
export const everyType = listed(every);

export const inwards = listed(every.filter(isInward));

export const bought = listed(every.filter(isBought));
