import { ToWords } from 'to-words/en-IN';

import { stateCodeOf } from '../../../src/utils/states';
import type { VoucherType } from '../../voucherTypes';
import type { readVoucher } from '../readVoucher';

export type Voucher = ReturnType<typeof readVoucher>;

/** The business whose letterhead a voucher bears. The GSTIN of another state than the voucher's would not go with the tax. */
export interface Issuer {
  name: string;
  pancard: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  gstin: string;
  logo?: Uint8Array;
  /** Of the invoice that a note refers to, which the law wants to see on the note. */
  invoiceDate?: string;
  bankAccount?: Record<'accountName' | 'accountNumber' | 'bankName' | 'branch' | 'ifscCode', string>;
}

const titles: Record<Exclude<VoucherType, 'sales'>, string> = {
  purchase: 'Purchase Voucher',
  credit_note: 'Credit Note',
  debit_note: 'Debit Note',
  schallan: 'Delivery Challan',
  pchallan: 'Purchase Challan',
  sestimation: 'Estimation',
  pestimation: 'Purchase Estimation',
  receipt: 'Receipt Voucher',
  payment: 'Payment Voucher',
  journal: 'Journal Voucher',
};

/** Only a bill with GST is a tax invoice. A registered business without GST on its bill gives a bill of supply. */
export const titleOf = ({ type, billTaxAmount, branchGSTBusinessType }: Voucher): string => {
  if (type !== 'sales') return titles[type];
  if (billTaxAmount) return 'Tax Invoice';
  return branchGSTBusinessType === 'unregistered' ? 'Invoice' : 'Bill of Supply';
};

export const day = (date: unknown): string => {
  const instant = new Date(String(date));
  if (!date || Number.isNaN(instant.getTime())) return '';
  return instant.toLocaleDateString('en-IN', { dateStyle: 'medium', timeZone: 'Asia/Kolkata' });
};

interface Place {
  address?: unknown;
  city?: unknown;
  state?: unknown;
  pincode?: unknown;
}

/** In one line and of a length that a letterhead has room for: old vouchers may hold anything. */
const text = (value: unknown) => (value == null ? '' : String(value).replace(/\s+/g, ' ').trim().slice(0, 500));

export const addressOf = ({ address, city, pincode }: Place): string =>
  [text(address), [text(city), text(pincode)].filter(Boolean).join(' ')].filter(Boolean).join(', ');

export const stateOf = (state: unknown): string => {
  const name = text(state);
  const code = stateCodeOf(name);
  return code ? `${name} (${code})` : name;
};

/** Who is not registered any more has no number. */
export const gstinOf = (gstin: unknown, gstBusinessType: unknown): string =>
  gstBusinessType === 'unregistered' ? '' : text(gstin);

export const labelled = (label: string, value: unknown): string => (text(value) ? `${label}: ${text(value)}` : '');

const words = new ToWords({ converterOptions: { currency: true, ignoreZeroCurrency: true } });

/** Stands on the bills of those who pay GST as a share of their turnover. */
export const compositionNote = ({ type, branchGSTBusinessType }: Voucher): string =>
  type === 'sales' && branchGSTBusinessType === 'composite'
    ? 'Composition taxable person, not eligible to collect tax on supplies'
    : '';

/** "One Lakh Rupees And Fifty Paise Only". */
export const inWords = (rupees: number): string => (rupees ? words.convert(rupees) : 'Zero Rupees Only');
