import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { Database } from '../../database';
import { Typesetter } from '../../pdf/Typesetter';
import { startBackend } from '../../testing';
import { readVoucher } from '../readVoucher';
import { openShop } from '../testing';
import { drawVoucher } from './drawVoucher';
import { readIssuer } from './issuer';

const backend = startBackend();
afterAll(backend.stop);

let shop: Awaited<ReturnType<typeof openShop>>;
beforeAll(async () => {
  shop = await openShop(backend);
});

const write = vi.spyOn(Typesetter.prototype, 'write');
const db = new Database(backend.dataDir);
afterAll(() => db.close());

/** Draws the voucher, and returns its texts in the order in which they were written. */
const print = (id: string, { companyId } = shop): string[] => {
  write.mockClear();
  const voucher = readVoucher(db, companyId, id);
  drawVoucher(voucher, readIssuer({ db, dataDir: backend.dataDir }, voucher));
  return write.mock.calls.map(([text]) => text);
};

const line = (name: string, qty: number, price: number, taxPercentage: number) => ({
  itemId: shop.item.id,
  itemName: name,
  hsn: '6205',
  unit: 'pcs',
  qty,
  unitPrice: price,
  lineAmount: qty * price,
  taxPercentage,
});

/**
 * Two tax rates under one HSN, a discount, a charge before tax and one after it, and a round-off. The expected amounts
 * were calculated by hand.
 */
const sale = () => ({
  ...shop.bill(1500),
  itemList: [line('Shirt', 4, 250, 5), line('Coat', 1, 500, 18)],
  additionalDiscount: { unit: '%', value: 10 },
  otherCharges: [{ name: 'Freight', amount: 50 }],
  otherChargesTotal: 50,
  otherChargesAfterTax: [{ name: 'Tip', amount: 10 }],
  billItemsPrice: 1500,
  billDiscountAmount: 150,
  billAmountBeforeTax: 1400,
  billTaxAmount: 130.66,
  tax: [{ hsn: '6205', taxPercentage: 18, tax: 130.66, igst: 0, cgst: 65.33, sgst: 65.33 }],
  adjustments: 0.34,
  billFinalAmount: 1541,
});

test('a tax invoice splits its tax by rate and has the same total as the voucher', async () => {
  const { body: saved } = await shop.save('sales', sale());
  const text = print(saved.id).join(' | ');
  expect(text).toContain('Tax Invoice | Original for recipient');
  expect(text).toContain('Place of supply: Maharashtra (27)');
  expect(text).toContain('Items | 1,500.00 | Discount | -150.00 | Freight | 50.00 | Taxable value | 1,400.00');
  expect(text).toContain('CGST | 65.33 | SGST | 65.33 | Tip | 10.00 | Round-off | 0.34 | Total | ₹ 1,541.00');
  expect(text).toContain('6205 | 933.33 | 2.5% | 23.33 | 2.5% | 23.33 | 46.66');
  expect(text).toContain('6205 | 466.67 | 9% | 42.00 | 9% | 42.00 | 84.00');
  expect(text).toContain('One Thousand Five Hundred Forty One Rupees Only');
});

test('tax that is a few paise off the calculation, because of earlier notes, is still split by rate', async () => {
  const tax = [
    { hsn: '6205', taxPercentage: 18, tax: 130.66, igst: 0, cgst: 65.33, sgst: 65.33 },
    // A rounding difference, left over from goods that were returned earlier.
    { hsn: '8703', taxPercentage: 28, tax: -0.02, igst: 0, cgst: -0.01, sgst: -0.01 },
  ];
  const { body: saved } = await shop.save('sales', { ...sale(), billTaxAmount: 130.64, tax, adjustments: 0.36 });
  const text = print(saved.id).join(' | ');
  expect(text).toContain('6205 | 933.33 | 2.5% | 23.33 | 2.5% | 23.33 | 46.66');
  expect(text).toContain('6205 | 466.67 | 9% | 41.99 | 9% | 41.99 | 83.98');
});

test('tax that contradicts the calculation is printed as the voucher has it', async () => {
  const tax = [{ hsn: '6205', taxPercentage: 18, tax: 131, igst: 131, cgst: 0, sgst: 0 }];
  const { body: saved } = await shop.save('sales', { ...sale(), billTaxAmount: 131, tax, adjustments: 0 });
  expect(print(saved.id).join(' | ')).toContain('IGST | 6205 | 18% | 131.00 | Total | 131.00');
});

test('a bill without tax is a bill of supply', async () => {
  const { body: saved } = await shop.save('sales', { ...sale(), billTaxAmount: 0, tax: [], billFinalAmount: 1410 });
  const text = print(saved.id);
  expect(text).toContain('Bill of Supply');
  expect(text.join(' ')).not.toMatch(/[CSI]GST/);
});

test('a quantity is printed with all its decimals', async () => {
  const itemList = [{ ...line('Steel bar', 0.00474, 58_000, 0), unit: 'ton' }];
  const { body: saved } = await shop.save('sales', { ...sale(), itemList });
  expect(print(saved.id)).toContain('0.00474 ton');
});

test("a debit note names the supplier's own bill, and a credit note that of the shop", async () => {
  const [customer, vendor] = shop.parties;
  const supplierInvoice = { supplierInvoiceNo: 'SF/2231', supplierInvoiceDate: '2026-04-30T06:30:00.000Z' };
  const { body: purchase } = await shop.save('purchase', { ...shop.bill(100, vendor), ...supplierInvoice });
  const { body: sold } = await shop.save('sales', { ...shop.bill(100, customer), supplierInvoiceNo: 'Order 17' });
  const { body: debit } = await shop.save('debit', { ...shop.bill(100, vendor), refVoucherId: purchase.id });
  const { body: credit } = await shop.save('credit', { ...shop.bill(100, customer), refVoucherId: sold.id });
  expect(print(debit.id)).toContain('Against: SF/2231, 30 Apr 2026');
  expect(print(credit.id)).toContain(`Against: ${sold.voucherNo}, 2 May 2026`);
});

test('a receipt names who has paid, but not the account of a discount', async () => {
  const { money, parties, accounts, save } = shop;
  const receipt = money(parties[0], [], 0, 1000);
  const discount = {
    name: 'Cash Discount',
    refAccountId: accounts.freight.id,
    adjustmentMethod: 'onAccount',
    amount: -20,
  };
  const accountList = [...receipt.accountList, discount];
  const { body: saved } = await save('receipt', {
    ...receipt,
    accountList,
    billFinalAmount: '980.00',
    paidAmount: '980.00',
  });
  const text = print(saved.id);
  expect(text[text.indexOf('Received from') + 1]).toBe(parties[0].name);
});

test('an HSN of eight digits fits on one line', async () => {
  const itemList = [{ ...line('Kurti', 1, 100, 0), hsn: '62044290' }];
  const { body: saved } = await shop.save('sales', { ...shop.bill(100), itemList });
  expect(print(saved.id)).toContain('62044290');
});

test('a party that is no longer registered is billed without its former GSTIN', async () => {
  const party = { ...shop.bill(1500).party, gstin: '32AAPFU0939F1ZV' };
  const { body: saved } = await shop.save('sales', { ...sale(), party: { ...party, gstPartyType: 'unregistered' } });
  const text = print(saved.id);
  expect(text).toContain('Unregistered');
  expect(text).not.toContain(`GSTIN: ${party.gstin}`);
});

test('an invoice keeps the address and GSTIN of its branch after the branch has moved to another state', async () => {
  const own = await openShop(backend, 'Movers');
  const { body: saved } = await own.save('sales', own.bill(100));
  const { body: branches } = await own.company('GET', '~/i-branches');
  const moved = {
    ...branches[0],
    address: '1 New Road',
    city: 'Bengaluru',
    state: 'Karnataka',
    gstin: '29AAZFM4821K1ZH',
  };
  await own.company('PUT', `~/i-branches/${moved.id}`, moved);
  const letterheadOf = (id: string) => print(id, own).slice(0, 4).join();
  expect(letterheadOf(saved.id)).toContain(branches[0].address);
  expect(letterheadOf(saved.id)).not.toMatch(/New Road|Bengaluru|Karnataka|29AAZFM/);
  const { body: next } = await own.save('sales', own.bill(100));
  expect(letterheadOf(next.id)).toMatch(/New Road.*Karnataka.*29AAZFM/);
});

test('a company without a print name prints its own name', async () => {
  const own = await openShop(backend, 'Movers and Sons');
  const { body: saved } = await own.save('sales', own.bill(100));
  await own.company('PUT', '~', { printName: '' });
  expect(print(saved.id, own)).toContain('For Movers and Sons');
});

test('a long voucher carries its sum from page to page', async () => {
  const itemList = Array.from({ length: 90 }, (_, index) => line(`Shirt ${index + 1}`, 1, 100, 0));
  // This line alone fills more than a page.
  itemList[50] = { ...itemList[50], description: 'Hand-woven. '.repeat(400) } as never;
  const { body: saved } = await shop.save('sales', {
    ...shop.bill(9000),
    itemList,
    otherCharges: [],
    otherChargesAfterTax: [],
    billAmountBeforeTax: 9000,
    billTaxAmount: 0,
    adjustments: 0,
    billFinalAmount: 9000,
  });
  const text = print(saved.id);
  const after = (label: string) => text.flatMap((word, index) => (word === label ? [text[index + 1]] : []));
  const sums = after('Carried over');
  expect(sums.length).toBeGreaterThan(1);
  expect(after('Brought forward')).toEqual(sums);
  for (const sum of sums) {
    const rows = Number(sum.replace(',', '')) / 100;
    const next = text.indexOf(`Shirt ${rows + 1}`);
    expect(text.lastIndexOf('Brought forward', next)).toBeGreaterThan(text.indexOf(`Shirt ${rows}`));
  }
  const pages = text.filter((word) => /^Page \d+ of \d+$/.test(word));
  expect(pages.at(-1)).toBe(`Page ${pages.length} of ${pages.length}`);
});

test('large amounts and the long name of a charge do not overlap', async () => {
  const name = 'Freight by Shri Ganesh Roadways up to the godown behind the market';
  const { body: saved } = await shop.save('sales', {
    ...shop.bill(123456789.5),
    itemList: [line('Shirt', 1, 123456789.5, 0)],
    otherCharges: [{ name, amount: 12.5 }],
    otherChargesAfterTax: [],
    billAmountBeforeTax: 123456802,
    billTaxAmount: 0,
    adjustments: 0,
    billFinalAmount: 123456802,
  });
  const text = print(saved.id);
  // The amount appears as the rate, on the line, below the lines and among the totals.
  expect(text.filter((word) => word === '12,34,56,789.50')).toHaveLength(4);
  expect(text).not.toContain(name);
  expect(text.join(' ')).toContain(name);
});
