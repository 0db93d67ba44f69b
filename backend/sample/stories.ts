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
    { type: 'purchase', party: 'Vraj Fabrics', items: { 'COT-MRN': 90, 'COT-PBL': 90, 'SUI-CHR': 240 }, freight: 1850 },
    { type: 'sales', party: 'Kaveri Silk House', items: { 'SLK-WRD': 8, 'SLK-BGR': 6 }, discount: 3, freight: 600 },
    { type: 'payment', account: 'Rent', amount: 18000, method: 'NEFT', narration: 'Showroom, first quarter' },
    { type: 'sales', party: 'Jai Ambe Garments', items: { 'COT-MRN': 45, 'SUI-NVY': 110 }, isOfOtherBranch: true },
    { type: 'payment', party: 'Vraj Fabrics', settles: { 'PU-1': 90000 }, method: 'NEFT' },
    { type: 'receipt', party: 'Kaveri Silk House', settles: { 'SA-1': 25000 }, method: 'Cheque' },
    {
      type: 'credit_note',
      party: 'Kaveri Silk House',
      items: { 'SLK-BGR': 1 },
      returns: 'SA-1',
      narration: 'Torn border',
    },
    { type: 'payment', account: 'Salaries', amount: 24000, method: 'NEFT', narration: 'Two helpers' },
    { type: 'receipt', party: 'Jai Ambe Garments', settles: { 'SA-2': 'all' }, method: 'NEFT' },
    { type: 'purchase', party: 'Vraj Fabrics', items: { 'SLK-WRD': 24, 'SLK-BGR': 16 } },
    { type: 'debit_note', party: 'Vraj Fabrics', items: { 'SLK-BGR': 2 }, returns: 'PU-2', narration: 'Wrong shade' },
    { type: 'sales', party: 'Kaveri Silk House', items: { 'COT-PBL': 60, 'COT-MRN': 40 }, freight: 950 },
    { type: 'payment', account: 'Rent', amount: 18000, method: 'NEFT', narration: 'Showroom, second quarter' },
    { type: 'payment', party: 'Vraj Fabrics', settles: { 'PU-1': 'all' }, method: 'NEFT' },
    { type: 'sales', party: 'Jai Ambe Garments', items: { 'SUI-CHR': 180, 'COT-MST': 12 }, isOfOtherBranch: true },
    { type: 'receipt', party: 'Kaveri Silk House', settles: { 'SA-3': 'all' }, method: 'RTGS' },
    { type: 'payment', account: 'Electricity', amount: 4380, method: 'UPI' },
    {
      type: 'payment',
      account: 'Other Charges',
      amount: 3200,
      method: 'UPI',
      narration: 'Tempo to the transport office',
    },
    { type: 'sestimation', party: 'Kaveri Silk House', items: { 'SLK-WRD': 8, 'COT-MST': 20 }, discount: 5 },
    { type: 'sales', party: 'Kaveri Silk House', items: { 'SLK-WRD': 12, 'SLK-BGR': 9 }, discount: 4, freight: 700 },
    { type: 'schallan', party: 'Jai Ambe Garments', items: { 'SUI-CHR': 40 }, narration: 'On approval' },
    { type: 'receipt', party: 'Jai Ambe Garments', settles: { 'SA-4': 30000 }, method: 'Cheque' },
    { type: 'pestimation', party: 'Vraj Fabrics', items: { 'COT-MST': 60 } },
    { type: 'payment', party: 'Vraj Fabrics', settles: { 'PU-2': 50000 }, method: 'NEFT' },
    { type: 'sales', party: 'Jai Ambe Garments', items: { 'COT-MRN': 30, 'COT-PBL': 25 }, isOfOtherBranch: true },
    { type: 'pchallan', party: 'Vraj Fabrics', items: { 'SUI-NVY': 90 } },
    { type: 'receipt', party: 'Kaveri Silk House', settles: { 'SA-5': 40000 }, method: 'NEFT' },
    { type: 'sales', party: 'Jai Ambe Garments', items: { 'COT-MST': 6, 'SUI-NVY': 12 }, isOfOtherBranch: true },
    { type: 'receipt', party: 'Jai Ambe Garments', settles: { 'SA-7': 5000 }, method: 'Cash' },
    { type: 'sales', party: 'Kaveri Silk House', items: { 'SLK-WRD': 5 }, freight: 350 },
  ],
  'Basava Hardware': [
    { type: 'journal', from: 'Capital', to: 'Bank Account', amount: 180000, narration: 'Capital brought in' },
    { type: 'purchase', party: 'Ganga Steel & Tools', items: { 'HNG-3IN': 900, 'HNG-4IN': 700, 'HMR-500': 60 } },
    {
      type: 'sales',
      party: 'Ramesh Constructions',
      items: { 'PVC-1IN': 250, 'PVC-2IN': 160 },
      discount: 4,
      freight: 800,
    },
    { type: 'payment', account: 'Rent', amount: 15000, method: 'NEFT', narration: 'Shop, first quarter' },
    { type: 'payment', party: 'Ganga Steel & Tools', settles: { 'PU-1': 25000 }, method: 'RTGS' },
    { type: 'sales', party: 'Sai Paints & Fittings', items: { 'HNG-3IN': 600, 'HNG-4IN': 450, 'HMR-250': 20 } },
    { type: 'receipt', party: 'Ramesh Constructions', settles: { 'SA-1': 'all' }, method: 'NEFT' },
    { type: 'purchase', party: 'Pallava Pipes', items: { 'PVC-1IN': 600, 'PVC-2IN': 400 }, freight: 2200 },
    {
      type: 'debit_note',
      party: 'Pallava Pipes',
      items: { 'PVC-2IN': 12 },
      returns: 'PU-2',
      narration: 'Cracked in transit',
    },
    { type: 'payment', account: 'Salaries', amount: 21000, method: 'NEFT', narration: 'Counter and godown' },
    { type: 'credit_note', party: 'Sai Paints & Fittings', items: { 'HNG-3IN': 40 }, returns: 'SA-2' },
    { type: 'receipt', party: 'Sai Paints & Fittings', settles: { 'SA-2': 20000 }, method: 'Cheque' },
    { type: 'sales', party: 'Ramesh Constructions', items: { 'PVC-2IN': 280, 'HNG-4IN': 200 }, freight: 900 },
    { type: 'payment', account: 'Rent', amount: 15000, method: 'NEFT', narration: 'Shop, second quarter' },
    { type: 'payment', party: 'Pallava Pipes', settles: { 'PU-2': 45000 }, method: 'NEFT' },
    { type: 'sestimation', party: 'Ramesh Constructions', items: { 'PVC-2IN': 120, 'HNG-4IN': 60 } },
    { type: 'payment', account: 'Electricity', amount: 3250, method: 'UPI' },
    { type: 'sales', party: 'Sai Paints & Fittings', items: { 'PVC-1IN': 220, 'HMR-500': 18 }, isOfOtherBranch: true },
    { type: 'receipt', party: 'Ramesh Constructions', settles: { 'SA-3': 30000 }, method: 'Cheque' },
    { type: 'schallan', party: 'Ramesh Constructions', items: { 'HMR-500': 12 } },
    { type: 'receipt', party: 'Sai Paints & Fittings', settles: { 'SA-4': 'all' }, method: 'UPI' },
    { type: 'pchallan', party: 'Ganga Steel & Tools', items: { 'HMR-250': 25 } },
    { type: 'payment', party: 'Ganga Steel & Tools', settles: { 'PU-1': 'all' }, method: 'RTGS' },
    { type: 'sales', party: 'Ramesh Constructions', items: { 'HMR-500': 15, 'HNG-4IN': 220 } },
    { type: 'pestimation', party: 'Pallava Pipes', items: { 'PVC-1IN': 500 } },
    { type: 'sales', party: 'Sai Paints & Fittings', items: { 'PVC-1IN': 120, 'HNG-3IN': 150 }, isOfOtherBranch: true },
    { type: 'receipt', party: 'Ramesh Constructions', settles: { 'SA-5': 6000 }, method: 'Cash' },
    { type: 'sales', party: 'Ramesh Constructions', items: { 'PVC-2IN': 60, 'HMR-250': 4 }, freight: 250 },
  ],
};
