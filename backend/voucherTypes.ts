/**
 * The eleven voucher types under the names that the app uses: `path` creates, `segment` lists and updates,
 * `searchType` stands in search hits, and the number begins with `prefix`.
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
  /** "items" for vouchers over items, notes included; "money" for receipts and payments. */
  family: 'items' | 'money' | 'journal';
  /** The party is debited. */
  isDebit: boolean;
  /** Where the voucher is booked when it names no account of its own. */
  accountType?: string;
  /** Open until receipts and payments have settled it. */
  canBeSettled?: boolean;
  /** Not in the books yet: it counts only where somebody asks for it by this word. */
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

/** What the app's reports ask for, and what the balance of an account counts wherever it is shown. */
export const ALL_IN_PROGRESS = 'estimation,challan';

/** What the books count, and of what is in progress that which is asked for. */
export const countedTypes = (asked: string[] = []): VoucherType[] =>
  voucherTypes
    .map(({ value }) => value)
    .filter((type) => !bookkeeping[type].inProgress || asked.includes(bookkeeping[type].inProgress));

/** It brings goods in. All others over items take them out. */
export const isInward = (type: VoucherType): boolean =>
  bookkeeping[type].family === 'items' && !bookkeeping[type].isDebit;

/** Goods that are bought, and what is given back of them: these tell what the goods have cost. */
export const isBought = (type: VoucherType): boolean => bookkeeping[type].accountType?.startsWith('purchase') ?? false;

const listed = (types: VoucherType[]) => `(${types.map((type) => `'${type}'`)})`;

const every = voucherTypes.map(({ value }) => value);

/** SQL after IN: with it, an index by type serves a question about all types. What was converted counts as none. */
export const everyType = listed(every);

/** What brings goods in, as SQL after IN. */
export const inwards = listed(every.filter(isInward));

/** What is bought, and what is given back of it, as SQL after IN. */
export const bought = listed(every.filter(isBought));
