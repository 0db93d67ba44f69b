interface Choice {
  key: string;
  value: string;
}

const choices = (entries: Record<string, string>): Choice[] =>
  Object.entries(entries).map(([key, value]) => ({ key, value }));

const same = (...keys: string[]): Choice[] => keys.map((key) => ({ key, value: key }));

export const units = same(
  'pcs', 'doz', 'gro', 'set', 'pair', 'box', 'pkt', 'bag', 'btl', 'can', 'ctn', 'roll', 'bdl', 'mtr', 'cm', 'ft',
  'inch', 'sqft', 'sqm', 'kg', 'gm', 'qtl', 'ton', 'ltr', 'ml', 'hrs',
);

export const taxes = ['0', '0.25', '3', '5', '12', '18', '28', '40'].map((key) => ({ key, value: `GST ${key}%` }));

export const paymentMethods = choices({
  'cash-deposit': 'Cash',
  cheque: 'Cheque',
  neft: 'NEFT',
  rtgs: 'RTGS',
  imps: 'IMPS',
  upi: 'UPI',
  card: 'Card',
  'demand-draft': 'Demand Draft',
});

export const industries = same(
  'Agriculture', 'Automobile', 'Books & Stationery', 'Chemicals', 'Construction', 'Cosmetics', 'Electrical',
  'Electronics', 'Food & Beverages', 'Footwear', 'Furniture', 'Garments', 'General Store', 'Gifts & Toys', 'Hardware',
  'Jewellery', 'Medical & Pharma', 'Plastics', 'Printing & Packaging', 'Services', 'Steel & Metals', 'Textiles',
  'Other',
);
