import { ToWords } from 'to-words/en-IN';

import { stateCodeOf } from '../../../src/utils/states';
import type { VoucherType } from '../../voucherTypes';
import type { readVoucher } from '../readVoucher';

export type Voucher = ReturnType<typeof readVoucher>;

/** The company's details for the letterhead. The GSTIN must belong to the state in which the voucher was issued. */
export interface Issuer {
  name: string;
  pancard: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  gstin: string;
  logo?: Uint8Array;
  /** The invoice that a note refers to. By law the note has to show its number and date. */
  invoice?: { number: string; date: string };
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

/** Only a bill with GST is a tax invoice. Without GST, a registered business issues a bill of supply. */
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

/** Old vouchers may hold any value here. This makes it a single line, short enough for a letterhead. */
const text = (value: unknown) => (value == null ? '' : String(value).replace(/\s+/g, ' ').trim().slice(0, 500));

export const addressOf = ({ address, city, pincode }: Place): string =>
  [text(address), [text(city), text(pincode)].filter(Boolean).join(' ')].filter(Boolean).join(', ');

export const stateOf = (state: unknown): string => {
  const name = text(state);
  const code = stateCodeOf(name);
  return code ? `${name} (${code})` : name;
};

/** A business that is no longer registered has no GSTIN, even if the old one is still stored. */
export const gstinOf = (gstin: unknown, gstBusinessType: unknown): string =>
  gstBusinessType === 'unregistered' ? '' : text(gstin);

export const labelled = (label: string, value: unknown): string => (text(value) ? `${label}: ${text(value)}` : '');

const words = new ToWords({ converterOptions: { currency: true, ignoreZeroCurrency: true } });

/** Printed on bills of composition dealers, who pay GST as a percentage of their turnover. */
export const compositionNote = ({ type, branchGSTBusinessType }: Voucher): string =>
  type === 'sales' && branchGSTBusinessType === 'composite'
    ? 'Composition taxable person, not eligible to collect tax on supplies'
    : '';

/** Returns, for example, "One Lakh Rupees And Fifty Paise Only". */
export const inWords = (rupees: number): string => (rupees ? words.convert(rupees) : 'Zero Rupees Only');
