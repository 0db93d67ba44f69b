import type { Database } from '../database';
import { withDecimals } from '../money';
import { Sheet, type Table } from '../sheet';
import { voucherTypes } from '../voucherTypes';
import type { readVoucher } from './readVoucher';

type Voucher = ReturnType<typeof readVoucher>;

interface Issuer {
  name: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  gstin: string;
}

/** A voucher on paper, as its party gets it. */
export const drawVoucher = (db: Database, voucher: Voucher): Buffer => {
  const issuer = db.get<Issuer>(
    `SELECT c.printName AS name, b.address, b.city, b.state, b.pincode, b.gstin
     FROM branches b JOIN companies c ON c.id = b.companyId WHERE b.id = ?`,
    [voucher.iBranchId],
  )!;
  const sheet = new Sheet();
  const { title } = voucherTypes.find(({ value }) => value === voucher.type)!;
  const { party, shippingAddress, transaction, narration } = voucher;

  sheet.blocks([issuer.name, addressOf(issuer), gstinOf(issuer)], [title, voucher.voucherNo, day(voucher.issueDate)]);
  if (party) {
    const delivery = shippingAddress as typeof party | undefined;
    sheet.blocks(
      [party.name, addressOf(party), gstinOf(party)],
      delivery?.address ? ['Delivery', addressOf(delivery)] : [],
    );
  }
  for (const table of tablesOf(voucher)) sheet.table(table);
  sheet.totals(totalsOf(voucher));
  if (transaction) sheet.paragraph(`${transaction.transactionType ?? ''} ${transaction.transactionRefNo ?? ''}`);
  if (narration) sheet.paragraph(narration);
  return sheet.pdf.toBytes();
};

const day = (date: unknown) =>
  new Date(String(date)).toLocaleDateString('en-IN', { dateStyle: 'medium', timeZone: 'Asia/Kolkata' });

const addressOf = (place: { [Part in 'address' | 'city' | 'state' | 'pincode']?: unknown }) =>
  [place.address, place.city, place.state, place.pincode].filter(Boolean).join(', ');

const gstinOf = ({ gstin }: { gstin?: unknown }) => (gstin ? `GSTIN ${gstin}` : '');

const amountOf = (value: unknown) => withDecimals(Number(value ?? 0));

const tablesOf = (voucher: Voucher): Table[] => {
  const { itemList, accountList = [], voucherList = [] } = voucher;
  if (itemList) {
    return [
      {
        columns: [
          { title: 'Item', width: 175 },
          { title: 'HSN', width: 50 },
          { title: 'Quantity', width: 60, isAmount: true },
          { title: 'Rate', width: 60, isAmount: true },
          { title: 'Discount', width: 55, isAmount: true },
          { title: 'GST', width: 40, isAmount: true },
          { title: 'Amount', width: 75, isAmount: true },
        ],
        rows: itemList.map((line) => [
          [line.itemName, line.description].filter(Boolean).join(', '),
          String(line.hsn ?? ''),
          `${line.qty ?? 0} ${line.unit ?? ''}`,
          amountOf(line.unitPrice),
          amountOf(line.discountAmount),
          `${line.taxPercentage ?? 0}%`,
          amountOf(line.lineAmount),
        ]),
      },
    ];
  }
  if (voucher.type === 'journal') {
    return [
      {
        columns: [
          { title: 'Account', width: 335 },
          { title: 'Debit', width: 90, isAmount: true },
          { title: 'Credit', width: 90, isAmount: true },
        ],
        rows: accountList.map(({ name, debitAmount, creditAmount }) => [
          String(name ?? ''),
          amountOf(debitAmount),
          amountOf(creditAmount),
        ]),
      },
    ];
  }
  const particulars = {
    columns: [
      { title: 'Account', width: 425 },
      { title: 'Amount', width: 90, isAmount: true },
    ],
    rows: accountList.map(({ name, amount }) => [String(name ?? ''), amountOf(amount)]),
  };
  const settled = {
    columns: [
      { title: 'Settled voucher', width: 425 },
      { title: 'Amount', width: 90, isAmount: true },
    ],
    rows: voucherList.map((entry) => [`${entry.voucherNo} of ${day(entry.issueDate)}`, amountOf(entry.amount)]),
  };
  return settled.rows.length ? [particulars, settled] : [particulars];
};

/** Label and rupees. What is 0 is left out, but for the total. */
const totalsOf = (voucher: Voucher): [string, number][] => {
  const { billTaxAmount = 0, tax = [], otherCharges = [], otherChargesAfterTax = [] } = voucher;
  const toTotal = ({ name, amount }: { name: string; amount: number }): [string, number] => [name, amount];
  // Tax within a state is a sum of equal halves, so that it splits without a rest.
  const taxes: [string, number][] = tax.some(({ igst }) => igst)
    ? [['IGST', billTaxAmount]]
    : [
        ['CGST', billTaxAmount / 2],
        ['SGST', billTaxAmount / 2],
      ];
  const parts: [string, number][] = [
    ['Items', voucher.billItemsPrice ?? 0],
    ['Discount', -(voucher.billDiscountAmount ?? 0)],
    ...otherCharges.map(toTotal),
    ...taxes,
    ...otherChargesAfterTax.map(toTotal),
    ['Round-off', Number(voucher.adjustments ?? 0)],
  ];
  return [...parts.filter(([, rupees]) => rupees), ['Total', voucher.billFinalAmount]];
};
