interface Choice {
  key: string;
  value: string;
}

const named = (names: Record<string, string>): Choice[] =>
  Object.entries(names).map(([key, value]) => ({ key, value }));

/** Entries that are stored as they are shown, separated by commas. */
const plain = (entries: string): Choice[] => entries.split(', ').map((entry) => ({ key: entry, value: entry }));

export const units = plain(
  'pcs, doz, gro, set, pair, box, pkt, bag, btl, can, ctn, roll, bdl, mtr, cm, ft, inch, sqft, sqm, kg, gm, qtl, ' +
    'ton, ltr, ml, hrs',
);

export const taxes = plain('0, 0.25, 3, 5, 12, 18, 28, 40').map(({ key }) => ({ key, value: `GST ${key}%` }));

export const paymentMethods = named({
  'cash-deposit': 'Cash',
  cheque: 'Cheque',
  neft: 'NEFT',
  rtgs: 'RTGS',
  imps: 'IMPS',
  upi: 'UPI',
  card: 'Card',
  'demand-draft': 'Demand Draft',
});

export const industries = plain(
  'Agriculture, Automobile, Books & Stationery, Chemicals, Construction, Cosmetics, Electrical, Electronics, ' +
    'Food & Beverages, Footwear, Furniture, Garments, General Store, Gifts & Toys, Hardware, Jewellery, ' +
    'Medical & Pharma, Plastics, Printing & Packaging, Services, Steel & Metals, Textiles, Other',
);
