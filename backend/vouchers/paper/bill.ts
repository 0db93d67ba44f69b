import { sumBy } from 'es-toolkit';

import { roundOff } from '../../../src/utils/roundOff';
import { isPercent } from '../../../src/vouchers/model/calculation/discounts';
import { halvesOf, toPaise, toRupees, withDecimals } from '../../money';
import { type Column, grey, INNER, type Sheet } from '../../pdf/Sheet';
import { bookkeeping } from '../../voucherTypes';
import { drawTotals } from './totals';
import { isBetweenStates, type TaxRow, taxSummaryOf } from './taxSummary';
import { addressOf, day, gstinOf, labelled, stateOf, type Issuer, type Voucher } from './wording';

type Party = NonNullable<Voucher['party']>;

const rupees = (paise: number) => withDecimals(toRupees(paise));

/** Draws a voucher with items, such as an invoice or a credit note: the party, the items and the totals. */
export const drawBill = (sheet: Sheet, voucher: Voucher, issuer: Issuer): void => {
  drawParties(sheet, voucher, issuer);
  drawLines(sheet, voucher);
  drawTotals(sheet, voucher, totalsOf(voucher));
  if (voucher.billTaxAmount) drawTaxes(sheet, voucher);
};

const drawParties = (sheet: Sheet, voucher: Voucher, issuer: Issuer) => {
  const { type, party, supplierInvoiceNo } = voucher;
  const isSale = bookkeeping[type].accountType!.startsWith('sales');
  const isNote = type.endsWith('_note');
  const { invoice } = issuer;
  const delivery = (voucher.shippingAddress ?? undefined) as Partial<Party> | undefined;
  const third = INNER / 3;
  const supply = stateOf(isSale ? party!.state || issuer.state : issuer.state);
  sheet.blocks([
    {
      from: 0,
      width: third - 12,
      lines: [
        { text: isNote ? 'To' : isSale ? 'Bill to' : 'Supplier', colour: grey, size: 7.5 },
        { text: party!.name, isBold: true, size: 9.5 },
        addressOf(party!),
        labelled('State', stateOf(party!.state)),
        labelled('GSTIN', gstinOf(party!.gstin, party!.gstPartyType)) || 'Unregistered',
      ],
    },
    {
      from: third,
      width: third - 12,
      lines:
        isSale && !isNote
          ? [
              { text: 'Ship to', colour: grey, size: 7.5 },
              { text: String(delivery?.name || party!.name), isBold: true, size: 9.5 },
              addressOf(delivery?.address ? delivery : party!),
              labelled('State', stateOf((delivery?.address ? delivery : party!).state)),
            ]
          : [],
    },
    {
      from: 2 * third,
      width: third,
      lines: [
        { text: 'Number and date', colour: grey, size: 7.5 },
        { text: `${voucher.voucherNo},  ${day(voucher.issueDate)}`, isBold: true, size: 9.5 },
        labelled('Place of supply', supply),
        type === 'sales' && voucher.billTaxAmount ? 'Reverse charge: No' : '',
        // The app always sends this date, but it only means something together with an invoice number.
        labelled(
          "Supplier's invoice",
          supplierInvoiceNo && [supplierInvoiceNo, day(voucher.supplierInvoiceDate)].filter(Boolean).join(', '),
        ),
        labelled('Against', invoice && [invoice.number, day(invoice.date)].filter(Boolean).join(', ')),
      ],
    },
  ]);
  sheet.gap(10);
};

/** Prices may have more than two decimals, such as the price of a dozen divided by twelve. */
const rateOf = (price: unknown) =>
  Number(price ?? 0).toLocaleString('en-IN', { minimumFractionDigits: 2, maximumFractionDigits: 4 });

/** A steel bar of 4.74 kg is 0.00474 ton. */
const quantityOf = (quantity: unknown) => Number(quantity ?? 0).toLocaleString('en-IN', { maximumFractionDigits: 6 });

const drawLines = (sheet: Sheet, voucher: Voucher) => {
  const lines = voucher.itemList ?? [];
  const amounts = lines.map(({ lineAmount }) => toPaise(lineAmount ?? 0));
  const isTaxed = Boolean(voucher.billTaxAmount);
  // The column is only called "Taxable value" if its sum is the taxable value of the bill. Charges or discounts on the
  // whole bill change that value, but not the lines.
  const isTaxable = isTaxed && sumBy(amounts, Number) === toPaise(beforeTax(voucher));
  const columns: Column[] = [
    { title: '#', width: 24 },
    { title: 'Item', width: INNER - 24 - 50 - 62 - 60 - 58 - (isTaxed ? 36 : 0) - 78 },
    { title: 'HSN', width: 50 },
    { title: 'Quantity', width: 62, alignRight: true },
    { title: 'Rate', width: 60, alignRight: true },
    { title: 'Discount', width: 58, alignRight: true },
    ...(isTaxed ? [{ title: 'GST', width: 36, alignRight: true }] : []),
    { title: isTaxable ? 'Taxable value' : 'Amount', width: 78, alignRight: true },
  ];
  const units = new Set(lines.map(({ unit }) => unit));
  const discount = sumBy(lines, ({ discountAmount }) => toPaise(discountAmount ?? 0));
  sheet.table({
    columns,
    rows: lines.map((line, index) => [
      [String(index + 1)],
      [String(line.itemName ?? ''), { text: String(line.description ?? ''), colour: grey, size: 7.5 }],
      [String(line.hsn ?? '')],
      [`${quantityOf(line.qty)} ${line.unit ?? ''}`],
      [rateOf(line.unitPrice)],
      line.discountAmount
        ? [withDecimals(line.discountAmount), { text: percentOf(line), colour: grey, size: 7.5 }]
        : [],
      ...(isTaxed ? [[`${Number(line.taxPercentage ?? 0)}%`]] : []),
      [rupees(amounts[index])],
    ]),
    sumUpTo: (row) => rupees(sumBy(amounts.slice(0, row + 1), Number)),
    foot: [
      '',
      'Total',
      '',
      units.size === 1 ? `${quantityOf(sumBy(lines, ({ qty }) => Number(qty ?? 0)))} ${[...units][0]}` : '',
      '',
      discount ? rupees(discount) : '',
      ...(isTaxed ? [''] : []),
      rupees(sumBy(amounts, Number)),
    ],
  });
};

const percentOf = ({ discountUnit, discountValue }: { discountUnit?: unknown; discountValue?: unknown }) =>
  isPercent(String(discountUnit)) ? `${roundOff(Number(discountValue ?? 0))}%` : '';

/**
 * Old notes lack the amount before tax. They never include charges, so it is the price of the items less the discount.
 */
const beforeTax = ({ billAmountBeforeTax, billItemsPrice = 0, billDiscountAmount = 0 }: Voucher) =>
  billAmountBeforeTax ?? toRupees(toPaise(billItemsPrice) - toPaise(billDiscountAmount));

/** The rows of the totals, from the sum of the lines to the final amount. Rows with an amount of 0 are left out. */
const totalsOf = (voucher: Voucher): [string, string][] => {
  const { itemList = [], otherCharges = [], otherChargesAfterTax = [], billTaxAmount = 0 } = voucher;
  const lines = sumBy(itemList, ({ lineAmount }) => toPaise(lineAmount ?? 0));
  const charges = sumBy(otherCharges, ({ amount }) => toPaise(amount));
  const taxable = toPaise(beforeTax(voucher));
  const tax = toPaise(billTaxAmount);
  const toPart = ({ name, amount }: { name: string; amount: number }): [string, number] => [name, toPaise(amount)];
  const taxes: [string, number][] = isBetweenStates(voucher)
    ? [['IGST', tax]]
    : [
        ['CGST', halvesOf(tax)[0]],
        ['SGST', halvesOf(tax)[1]],
      ];
  const isPlain = taxable === lines;
  const parts: [string, number][] = [
    ['Items', isPlain ? 0 : lines],
    ['Discount', taxable - lines - charges],
    ...otherCharges.map(toPart),
    [tax ? 'Taxable value' : 'Amount', taxable],
    ...taxes,
    ...otherChargesAfterTax.map(toPart),
    ['Round-off', toPaise(Number(voucher.adjustments ?? 0))],
  ];
  return [
    ...parts.filter(([, paise]) => paise).map(([label, paise]): [string, string] => [label, rupees(paise)]),
    ['Total', `₹ ${withDecimals(voucher.billFinalAmount)}`],
  ];
};

const drawTaxes = (sheet: Sheet, voucher: Voucher) => {
  const rows = taxSummaryOf(voucher);
  const isSplit = !isBetweenStates(voucher);
  const amount = (title: string, width: number): Column => ({ title, width, alignRight: true });
  const columns = isSplit
    ? [
        { title: 'HSN', width: 68 },
        amount('Taxable value', 105),
        amount('CGST rate', 55),
        amount('CGST', 80),
        amount('SGST rate', 55),
        amount('SGST', 80),
        amount('Total tax', 80),
      ]
    : [{ title: 'HSN', width: 103 }, amount('Taxable value', 160), amount('IGST rate', 100), amount('IGST', 160)];
  const cellsOf = ({ taxable, tax }: Omit<TaxRow, 'hsn' | 'rate'>, rate?: number) => {
    const [cgst, sgst] = halvesOf(tax).map(rupees);
    const rateText = (percent: number) => (rate === undefined ? '' : `${percent}%`);
    const value = taxable === undefined ? '' : rupees(taxable);
    return isSplit
      ? [value, rateText((rate ?? 0) / 2), cgst, rateText((rate ?? 0) / 2), sgst, rupees(tax)]
      : [value, rateText(rate ?? 0), rupees(tax)];
  };
  const taxable = rows.every((row) => row.taxable !== undefined) ? sumBy(rows, (row) => row.taxable!) : undefined;
  sheet.gap(8);
  sheet.table({
    columns,
    rows: rows.map((row) => [row.hsn || '-', ...cellsOf(row, row.rate)].map((text) => [text])),
    foot: ['Total', ...cellsOf({ taxable, tax: sumBy(rows, ({ tax }) => tax) })],
  });
};
