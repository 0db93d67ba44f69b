import type { VoucherType } from '../voucherTypes';

/** A voucher over items, named by their codes, with how many of each. */
export interface Bill {
  type: VoucherType;
  party: string;
  items: Record<string, number>;
  /** In percent of the whole bill. */
  discount?: number;
  freight?: number;
  /** The invoice that a note returns goods of. */
  returns?: string;
  isOfOtherBranch?: boolean;
  narration?: string;
}

/** Money from or to a party against its vouchers, or without a party for one of the company's own accounts. */
export interface Money {
  type: 'receipt' | 'payment';
  party?: string;
  settles?: Record<string, number | 'all'>;
  account?: string;
  amount?: number;
  method: string;
  narration?: string;
}

export interface Transfer {
  type: 'journal';
  from: string;
  to: string;
  amount: number;
  narration: string;
}

export type SampleVoucher = Bill | Money | Transfer;

/** What has happened in each sample company since its financial year began, in this order. */
export const stories: Record<string, SampleVoucher[]> = {
  'Meera Textiles': [
    { type: 'journal', from: 'Capital', to: 'Bank Account', amount: 250000, narration: 'Capital brought in' },
    { type: 'purchase', party: 'Vraj Fabrics', items: { 'COT-MRN': 40, 'COT-PBL': 40, 'SUI-CHR': 120 }, freight: 850 },
    { type: 'sales', party: 'Kaveri Silk House', items: { 'SLK-WRD': 6, 'SLK-BGR': 4 }, discount: 3, freight: 600 },
    { type: 'payment', party: 'Vraj Fabrics', settles: { 'PU-1': 'all' }, method: 'NEFT' },
    { type: 'sales', party: 'Jai Ambe Garments', items: { 'COT-MRN': 12, 'SUI-NVY': 35 }, isOfOtherBranch: true },
    { type: 'receipt', party: 'Kaveri Silk House', settles: { 'SA-1': 15000 }, method: 'Cheque' },
    { type: 'payment', account: 'Other Charges', amount: 18000, method: 'NEFT', narration: 'Rent of the showroom' },
    { type: 'sestimation', party: 'Kaveri Silk House', items: { 'SLK-WRD': 8, 'COT-MST': 20 }, discount: 5 },
    {
      type: 'credit_note',
      party: 'Kaveri Silk House',
      items: { 'SLK-BGR': 1 },
      returns: 'SA-1',
      narration: 'Torn border',
    },
    { type: 'purchase', party: 'Vraj Fabrics', items: { 'SLK-WRD': 12, 'SLK-BGR': 10 } },
    { type: 'debit_note', party: 'Vraj Fabrics', items: { 'SLK-BGR': 2 }, returns: 'PU-2', narration: 'Wrong shade' },
    { type: 'receipt', party: 'Jai Ambe Garments', settles: { 'SA-2': 'all' }, method: 'Cash' },
    { type: 'schallan', party: 'Jai Ambe Garments', items: { 'SUI-CHR': 40 }, narration: 'On approval' },
    { type: 'pestimation', party: 'Vraj Fabrics', items: { 'COT-MST': 60 } },
    { type: 'sales', party: 'Kaveri Silk House', items: { 'COT-PBL': 25, 'COT-MRN': 20 }, freight: 450 },
    { type: 'pchallan', party: 'Vraj Fabrics', items: { 'SUI-NVY': 90 } },
    { type: 'payment', party: 'Vraj Fabrics', settles: { 'PU-2': 20000 }, method: 'Cheque' },
    { type: 'sales', party: 'Jai Ambe Garments', items: { 'COT-MST': 8, 'SUI-CHR': 25 }, isOfOtherBranch: true },
  ],
  'Basava Hardware': [
    { type: 'journal', from: 'Capital', to: 'Bank Account', amount: 180000, narration: 'Capital brought in' },
    { type: 'purchase', party: 'Ganga Steel & Tools', items: { 'HNG-3IN': 500, 'HNG-4IN': 300, 'HMR-500': 20 } },
    {
      type: 'sales',
      party: 'Ramesh Constructions',
      items: { 'PVC-1IN': 150, 'PVC-2IN': 80 },
      discount: 4,
      freight: 500,
    },
    { type: 'payment', party: 'Ganga Steel & Tools', settles: { 'PU-1': 12000 }, method: 'RTGS' },
    { type: 'sales', party: 'Sai Paints & Fittings', items: { 'HNG-3IN': 200, 'HNG-4IN': 150, 'HMR-250': 10 } },
    { type: 'receipt', party: 'Ramesh Constructions', settles: { 'SA-1': 'all' }, method: 'NEFT' },
    { type: 'payment', account: 'Other Charges', amount: 3250, method: 'UPI', narration: 'Electricity' },
    { type: 'purchase', party: 'Pallava Pipes', items: { 'PVC-1IN': 300, 'PVC-2IN': 150 }, freight: 1200 },
    {
      type: 'debit_note',
      party: 'Pallava Pipes',
      items: { 'PVC-2IN': 12 },
      returns: 'PU-2',
      narration: 'Cracked in transit',
    },
    { type: 'sestimation', party: 'Ramesh Constructions', items: { 'PVC-2IN': 120, 'HNG-4IN': 60 } },
    { type: 'credit_note', party: 'Sai Paints & Fittings', items: { 'HNG-3IN': 15 }, returns: 'SA-2' },
    { type: 'receipt', party: 'Sai Paints & Fittings', settles: { 'SA-2': 8000 }, method: 'Cash' },
    { type: 'schallan', party: 'Ramesh Constructions', items: { 'HMR-500': 12 } },
    { type: 'pchallan', party: 'Ganga Steel & Tools', items: { 'HMR-250': 25 } },
    { type: 'sales', party: 'Ramesh Constructions', items: { 'HMR-500': 15, 'HNG-4IN': 220 } },
    { type: 'pestimation', party: 'Pallava Pipes', items: { 'PVC-1IN': 500 } },
    { type: 'payment', party: 'Pallava Pipes', settles: { 'PU-2': 'all' }, method: 'NEFT' },
    { type: 'sales', party: 'Sai Paints & Fittings', items: { 'PVC-1IN': 60 }, isOfOtherBranch: true },
  ],
};
