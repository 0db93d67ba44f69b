import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';

import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import type { SalesPurchaseVoucherPayload } from '../src/vouchers/model/payloads/salesPurchaseVoucherPayload';
import { type Reply, startBackend } from './testing';
import { openShop } from './vouchers/testing';
import { voucherTypes } from './voucherTypes';

const backend = startBackend();
afterAll(backend.stop);

let shop: Awaited<ReturnType<typeof openShop>>;
beforeAll(async () => {
  shop = await openShop(backend);
});

const YEAR = 'startDate=2026-03-31T18:30:00.000Z&endDate=2027-03-31T18:29:59.999Z';

const party = () => ({
  refId: shop.parties[0].id,
  name: 'Kavya Stores',
  accountName: 'Kavya Stores',
  aliasName: 'Kavya',
  address: '12 MG Road',
  city: 'Pune',
  pincode: '411001',
  state: 'Maharashtra',
  gstin: '27ABCDE1234F1Z5',
  gstPartyType: 'regular',
});

const ledgerAccount = (account: { id: string; name: string; path: string }) => ({
  refAccountId: account.id,
  refAccountName: account.name,
  refPath: account.path,
});

const ofEveryVoucher = () => ({
  issueDate: '2026-05-02T06:30:00.000Z',
  narration: 'Urgent',
  notifyParty: true,
  documents: [{ id: 'd1', url: 'https://files.example/d1.pdf', fileType: 'application/pdf', name: 'order.pdf' }],
  verifiedBy: [{ name: 'Asha', refId: 'u1' }],
  supplierInvoiceDate: '2026-05-01',
  supplierInvoiceNo: null,
});

const ofItemsVouchers = () => ({
  ...ofEveryVoucher(),
  ...ledgerAccount(shop.accounts.sales),
  refAccountGroup: 'Sales Accounts',
  party: party(),
  itemList: [
    {
      itemId: shop.item.id,
      itemName: 'Shirt',
      itemGroupId: shop.group.id,
      itemSkuBarCode: 'SH',
      numericSkuBarcode: null,
      hsn: '6205',
      unitPrice: '20.8333',
      qty: '4',
      description: 'Blue',
      unit: 'doz',
      qtySellPrice: 83.33,
      discountValue: '10',
      discountUnit: '%',
      discountAmount: 8.33,
      taxPercentage: 5,
      taxAmount: 3.75,
      lineAmount: 75,
      index: 1,
      lineDifference: 0,
      partyDesignCode: 'D-7',
      rateCode: 'AB/12',
      srNoByGroup: 1,
      unitPurchasePrice: 11,
      unitSellRetailPrice: 20.8333,
      unitSellWholeSalePrice: '15',
      retailMarkup: '12.5',
      wholesaleMarkup: 10,
    },
  ],
  billItemsPrice: 83.33,
  billDiscountAmount: 8.33,
  billTaxAmount: 3.76,
  adjustments: 0.24,
  billFinalAmount: 79,
  tax: [{ hsn: '6205', taxPercentage: 5, tax: 3.76, igst: 0, cgst: 1.88, sgst: 1.88 }],
  lineAmountSum: 75,
  lineItemQtySum: 4,
});

/** The backend sets these fields itself. All other fields of a bill have to come back as the app sent them. */
type WorkedOut = 'dueAmount' | 'iBranchId';

const sale = () => {
  const charge = { description: 'By road', accountGroupName: 'Indirect Expenses', creditAmount: 0, debitAmount: 0 };
  return {
    ...ofItemsVouchers(),
    shippingAddress: { address: '4 FC Road', pincode: '411004', city: 'Pune', state: 'Maharashtra' },
    salesDiscounts: [{ id: 's1', itemgroupId: 'g1', discountValue: '5', discountUnit: 'Rs.', useWholesalePrice: true }],
    transportation: { vehicleNo: 'MH12AB1234' },
    additionalDiscount: { unit: 'Rs', value: '20' },
    couponDiscount: { unit: '%', value: 1 },
    hasExclusiveDiscount: true,
    exclusiveDiscountSummary: [{ itemGroupId: 'g1', discountAmount: 45.09 }],
    discountBreakup: { lineDiscountSumAmount: 8.33 },
    otherCharges: [{ ...charge, name: 'Freight', amount: 50, refAccountId: shop.accounts.freight.id }],
    otherChargesTotal: 50,
    otherChargesAfterTax: [{ ...charge, name: 'Tip', amount: 10, refAccountId: '' }],
    otherChargesAfterTaxTotal: 10,
    billAmountBeforeTax: 125,
    billFinalAmount: 139,
    internalNotes: ['Call before delivery'],
  } satisfies Record<Exclude<keyof SalesPurchaseVoucherPayload, WorkedOut>, unknown>;
};

const receipt = () => ({
  ...ofEveryVoucher(),
  ...ledgerAccount(shop.accounts.bank),
  accountGroupName: 'Bank Accounts',
  party: party(),
  paymentMethod: 'Cheque',
  onAccount: [{ paymentMethod: 'onAccount', account: { id: 'a5' }, description: 'Advance', amountPaid: 100.1 }],
  voucherList: [],
  accountList: [
    {
      refAccountId: shop.parties[0].refAccountId,
      refAccountName: 'Kavya Stores',
      refPath: 'current-assets/sundry-debtors',
      name: 'Kavya Stores',
      adjustmentMethod: 'onAccount',
      amount: 100.1,
      creditAmount: 0,
      debitAmount: 0,
    },
  ],
  billFinalAmount: 100.1,
  transaction: {
    receivedAmount: 100.1,
    transactionType: 'Cheque',
    transactionRefNo: '004512',
    date: '2026-05-01T18:30:00.000Z',
    receivedFrom: 'Kavya',
  },
  adjustmentMethod: '',
  subType: 'account',
});

const journal = () => ({
  ...ofEveryVoucher(),
  internalNotes: 'Yearly',
  accountList: [
    { ...ledgerAccount(shop.accounts.cash), debitAmount: 300.3, creditAmount: 0 },
    { ...ledgerAccount(shop.accounts.bank), debitAmount: 0, creditAmount: 300.3 },
  ].map(({ refAccountName: name, ...line }) => ({
    ...line,
    name,
    accountGroupName: 'x',
    description: 'FY',
    amount: 0,
  })),
  debitTotalAmount: 300.3,
  creditTotalAmount: 300.3,
});

const bodies = {
  items: sale,
  note: () => ({ ...ofItemsVouchers(), internalNotes: 'Torn seam', voucherRefNo: 'SA-1' }),
  money: receipt,
  journal,
};
const familyOf = (type: string) => {
  if (type.endsWith('_note')) return 'note';
  if (type === 'receipt' || type === 'payment') return 'money';
  return type === 'journal' ? 'journal' : 'items';
};

test.each(voucherTypes)('a $value is returned as sent, and an update keeps what it leaves out', async (type) => {
  const body = bodies[familyOf(type.value)]();
  const { body: saved, status } = await shop.save(type.path, body);
  expect(status, saved.error?.message).toBe(200);
  expect(saved).toMatchObject(body);
  expect(saved).toMatchObject({
    _id: saved.id,
    type: type.value,
    voucherNo: `${type.prefix}-1`,
    iBranchId: shop.branchId,
    sendReceipt: true,
    preparedBy: [{ id: shop.userId, name: 'Asha Rao' }],
  });
  expect((await shop.company('GET', `~/vouchers/${saved.id}`)).body).toEqual(saved);

  const updated = await shop.company('PUT', `~/i-branches/${shop.branchId}/vouchers/${saved.id}/${type.segment}`, {
    narration: 'Corrected',
    supplierInvoiceNo: '881 ',
  });
  const savedWith = expect.any(String);
  expect(updated.body).toEqual({ ...saved, narration: 'Corrected', supplierInvoiceNo: '881', savedWith });
  const listed = (await shop.company('GET', `~/vouchers/${type.segment}/page/1?${YEAR}`)).body.data;
  expect(listed).toHaveLength(1);
  expect(updated.body).toMatchObject(listed[0]);
  const [hit] = (await shop.company('GET', `~/vouchers/search3?searchString=${type.prefix.toLowerCase()}-1`)).body;
  expect(hit).toMatchObject({ id: saved.id, type: type.searchType, billFinalAmount: saved.billFinalAmount });
});

test('vouchers are numbered by company and type, and a request that arrives twice makes one voucher', async () => {
  const { save, bill, company, branchId } = await openShop(backend, 'Parallel');
  const replies = await Promise.all(['sales', 'purchase', 'sales', 'sales'].map((type) => save(type, bill(100))));
  const numbers = replies.map(({ body }) => body.voucherNo);
  expect(numbers.toSorted()).toEqual(['PU-1', 'SA-1', 'SA-2', 'SA-3']);

  const path = `~/i-branches/${branchId}/vouchers/sales?payloadId=p1`;
  const twice = await Promise.all([company('POST', path, bill(70)), company('POST', path, bill(70))]);
  expect(twice[0].body).toMatchObject({ voucherNo: 'SA-4', billFinalAmount: twice[1].body.billFinalAmount });
  expect(twice[1].body.id).toBe(twice[0].body.id);
  // The number of a deleted bill is not used again, because the bill may have been printed.
  await company('DELETE', `~/vouchers/${twice[0].body.id}`);
  expect((await save('sales', bill(10))).body.voucherNo).toBe('SA-5');
});

test('records of another company cannot be read, changed or referred to', async () => {
  const other = await openShop(backend, 'Other');
  const { body: foreign } = await other.save('sales', other.bill(100));
  const bill = shop.bill(100);
  const [charge] = bill.otherCharges;
  const refused = await Promise.all([
    shop.save('sales', { ...bill, party: { refId: other.parties[0].id } }),
    shop.save('sales', { ...bill, itemList: [{ itemId: other.item.id, qty: 1 }] }),
    shop.save('sales', { ...bill, refAccountId: other.accounts.sales.id }),
    shop.save('sales', { ...bill, otherCharges: [{ ...charge, refAccountId: other.accounts.freight.id }] }),
    shop.save('credit', { ...bill, refVoucherId: foreign.id }),
    shop.save('receipt', shop.money(shop.parties[0], [{ voucher: foreign, amount: 10 }], 10)),
    shop.company('POST', `~/i-branches/${other.branchId}/vouchers/sales`, bill),
    shop.company('PUT', `~/i-branches/${shop.branchId}/vouchers/${foreign.id}/sales`, bill),
    shop.company('POST', '~/vouchers/update-lock', { voucherIds: [foreign.id], updateLockEnabled: true }),
    shop.company('DELETE', `~/vouchers/${foreign.id}`),
    shop.company('GET', `~/vouchers/${foreign.id}`),
    shop.company('GET', `~/vouchers/${foreign.id}/pdf`),
    shop.company('GET', `~/vouchers/selected/page/1?voucherIds=${foreign.id}`),
    shop.company('GET', `~/accounts/${other.accounts.sales.id}/statement/page/1?${YEAR}`),
    shop.company('GET', `~/businesses/${other.parties[0].id}/current-balance`),
  ]);
  expect(refused.map(({ status }) => status).filter((status) => status !== 422 && status !== 404)).toEqual([]);
  expect((await other.company('GET', `~/vouchers/${foreign.id}`)).body).toEqual(foreign);
  const terms = [{ itemgroupId: other.group.id }, { itemgroupId: shop.group.id }];
  const { body: own } = await shop.save('sales', { ...bill, salesDiscounts: terms });
  expect(own.salesDiscounts).toEqual([terms[0], { ...terms[1], itemGroupName: shop.group.name }]);
});

test('estimations can be combined into one sale, and are open again when it is deleted', async () => {
  const { save, bill, company, branchId, parties } = await openShop(backend, 'Estimates');
  const sources = [(await save('sestimation', bill(100))).body, (await save('sestimation', bill(50))).body];
  const voucherIds = sources.map(({ id }) => id);
  const merged = await company(
    'GET',
    `~/i-branches/${branchId}/vouchers/merge-estimation?ids=${encodeURIComponent(JSON.stringify(voucherIds))}`,
  );
  expect(merged.body.itemList.map(({ lineAmount }: { lineAmount: number }) => lineAmount)).toEqual([100, 50]);
  expect(merged.body.otherCharges).toMatchObject([{ name: 'Freight', amount: 20 }]);

  const convert = () =>
    company('POST', `~/i-branches/${branchId}/vouchers/sales/sestimation-list`, { ...bill(150), voucherIds });
  const { body: sale } = await convert();
  expect(sale).toMatchObject({ type: 'sales', subType: 'linked_sestimation', voucherNo: 'SA-1', status: 'unpaid' });
  const selected = `~/vouchers/selected/page/1?voucherIds=${[...voucherIds, ...voucherIds].join()}`;
  expect((await company('GET', selected)).body.data).toMatchObject([
    { status: 'converted', dueAmount: 0 },
    { status: 'converted', dueAmount: 0 },
  ]);
  expect((await convert()).body.error.message).toBe('SE-1 has been converted already');
  // Nor do goods that were delivered without prices count as paid.
  const free = { otherCharges: [], otherChargesAfterTax: [], billAmountBeforeTax: 0, billTaxAmount: 0 };
  const { body: challan } = await save('schallan', { ...bill(0), ...free, adjustments: 0, billFinalAmount: 0 });
  expect(challan).toMatchObject({ status: 'unpaid', dueAmount: 0 });
  // The sale would not follow a change of the goods.
  const correct = (changes: object) =>
    company('PUT', `~/i-branches/${branchId}/vouchers/${voucherIds[0]}/sestimation`, changes);
  expect((await correct(bill(120))).body.error.message).toContain('SE-1 has been converted to SA-1. Change SA-1');
  expect((await correct({ ...bill(100), narration: 'Delivered' })).status).toBe(200);
  // The statement counts the sale, but no longer the estimations that were converted into it.
  const statement = `~/accounts/${parties[0].refAccountId}/statement/page/1?${YEAR}&include=estimation`;
  expect((await company('GET', statement)).body.data.closingBalanceSummary.balance).toBe(sale.billFinalAmount);

  await company('DELETE', `~/vouchers/${sale.id}`);
  const reopened = await Promise.all(voucherIds.map((id) => company('GET', `~/vouchers/${id}`)));
  const corrected = { ...sources[0], narration: 'Delivered', savedWith: expect.any(String) };
  expect(reopened.map(({ body }) => body)).toEqual([corrected, sources[1]]);
  const open = sources[0].billFinalAmount + sources[1].billFinalAmount;
  expect((await company('GET', statement)).body.data.closingBalanceSummary.balance).toBe(open);
  expect((await company('GET', `~/businesses/${parties[0].id}/current-balance`)).body).toEqual({
    currentBalance: open,
  });
});

test('a statement starts with the balance from before its period', async () => {
  const { save, bill, money, company, parties } = await openShop(backend, 'Statement');
  const { body: old } = await save('sales', { ...bill(100), issueDate: '2026-04-10' });
  const { body: sale } = await save('sales', { ...bill(200), issueDate: '2026-05-31T18:29:59.999Z' });
  // Saved last but dated earlier: entries are sorted by date.
  await save('receipt', { ...money(parties[0], [{ voucher: old, amount: 60 }], 60, 500), issueDate: '2026-05-01' });
  const accountId = parties[0].refAccountId;
  const may = 'startDate=2026-04-30T18:30:00.000Z&endDate=2026-05-31T18:29:59.999Z&statementType=all';
  const { data, totalPages } = (await company('GET', `~/accounts/${accountId}/statement/page/1?${may}`)).body;
  const paid = 560;
  expect(totalPages).toBe(1);
  expect(data.openingBalanceSummary).toMatchObject({ balance: old.debit, isBalanceDebit: true });
  expect(data.statement).toMatchObject([
    { voucherNo: 'RE-1', isDebit: false, debit: 0, credit: paid, balance: paid - old.debit },
    { voucherNo: 'SA-2', isDebit: true, debit: sale.debit, credit: 0, branch: { name: 'Primary Location' } },
  ]);
  expect(data.closingBalanceSummary).toEqual({
    balance: paid - old.debit - sale.debit,
    isBalanceDebit: false,
    debit: sale.debit,
    credit: paid,
  });
  const open = (await company('GET', `~/vouchers/accounts/${accountId}/against-vouchers/page/1?hitsPerPage=1`)).body;
  expect(open).toMatchObject({
    data: { statement: [{ voucherNo: 'SA-1', dueAmount: old.debit - 60 }] },
    totalPages: 2,
  });
  const ofParty = (await company('GET', `~/vouchers/businesses/${parties[0].id}/against-vouchers`)).body;
  expect(ofParty).toMatchObject({ data: { statement: [{ voucherNo: 'SA-1' }, { voucherNo: 'SA-2' }] }, totalPages: 1 });
});

test('stock is counted in the unit of the item, and goods on an open challan are no longer in it', async () => {
  const { save, bill, company, item, branchId } = await openShop(backend, 'Stock');
  const lines = (qty: string, unit: string) => ({ ...bill(100), itemList: [{ itemId: item.id, qty, unit }] });
  await save('purchase', lines('3', 'doz'));
  await save('sales', lines('5', 'pcs'));
  await save('schallan', lines('7', 'pcs'));
  const { body: note } = await save('credit', lines('1', 'pcs'));
  expect((await company('GET', `~/items/${item.id}/quantity`)).body).toEqual({ qtySum: 25 });
  await company('DELETE', `~/vouchers/${note.id}`);
  expect((await company('GET', `~/items/${item.id}/quantity`)).body).toEqual({ qtySum: 24 });

  // When the item's unit changes to dozens, its stock is converted.
  const openingStock = [{ refBranchId: branchId, refBranchName: '', qty: 25, unitPrice: 6, qtyPrice: 150 }];
  await company('PUT', `~/items/${item.id}`, { openingStock });
  await save('sales', lines('25', 'pcs'));
  const { body: byDozen } = await company('PUT', `~/items/${item.id}`, { unit: 'doz' });
  expect(byDozen.openingStock).toMatchObject([{ unitPrice: 72, qtyPrice: 150 }]);
  expect((await company('GET', `~/items/${item.id}/quantity`)).body).toEqual({ qtySum: 2 });
  const { body: byPiece } = await company('PUT', `~/items/${item.id}`, { unit: 'pcs' });
  expect(byPiece.openingStock).toMatchObject(openingStock);
  expect((await company('GET', `~/items/${item.id}/quantity`)).body).toEqual({ qtySum: 24 });
});

test('a payment is found by the party whose account it is booked on', async () => {
  const { save, money, company, parties } = await openShop(backend, 'Paid');
  const [, vendor] = parties;
  for (const party of parties) await save('payment', money(party, [], 0, 50));
  const { body: listed } = await company('GET', `~/vouchers/payment/page/1?${YEAR}&partyId=${vendor.id}`);
  const { body: found } = await company('GET', '~/vouchers/search3?searchString=anand');
  expect([listed.data, found]).toEqual([
    [expect.objectContaining({ voucherNo: 'PA-2' })],
    [expect.objectContaining({ voucherNo: 'PA-2', party: { name: 'Anand Mills' } })],
  ]);
});

test('a discount in rupees cannot exceed the price of the cheapest item in the group', async () => {
  const { company, parties, item, group } = await openShop(backend, 'Terms');
  await company('PUT', `~/items/${item.id}`, { ...item, unitSellRetailPrice: '250', unitSellWholeSalePrice: 200 });
  const agree = async (discountValue: string, useWholesalePrice: boolean, discountUnit = 'Rs') => {
    const terms = { itemgroupId: group.id, discountValue, discountUnit, useWholesalePrice };
    const several = [{ ...terms, discountValue: undefined }, terms];
    return (await company('POST', `~/businesses/${parties[0].id}/sales-discount`, several)).status;
  };
  expect([await agree('250', false), await agree('250', true), await agree('100', true, '%')]).toEqual([200, 422, 200]);
});

test('all notes of a bill together cannot return more of a line than was billed', async () => {
  const { save, bill, company, branchId, item, group } = await openShop(backend, 'Returns');
  const { body: other } = await company('POST', '~/items', { name: 'Shoe', itemGroupId: group.id, unit: 'pcs' });
  const lines = (...itemList: object[]) => ({
    ...bill(100),
    itemList: itemList.map((line) => ({ itemId: item.id, ...line })),
  });
  const dear = { unit: 'pcs', unitPrice: '1000', indexNo: 1 };
  const cheap = { unit: 'pcs', unitPrice: 10, indexNo: 2 };
  const { body: sale } = await save('sales', lines({ ...dear, qty: '1' }, { ...cheap, qty: '12' }));
  const giveBack = (...returned: object[]) => save('credit', { ...lines(...returned), refVoucherId: sale.id });

  const { body: note } = await giveBack({ ...cheap, qty: 5 });
  const refusals = [
    await giveBack({ ...cheap, qty: 8 }),
    await giveBack({ ...dear, qty: 2 }),
    await giveBack({ ...cheap, unit: 'doz', qty: 1 }),
    await company('PUT', `~/i-branches/${branchId}/vouchers/${sale.id}/sales`, lines({ ...cheap, qty: 4 })),
    await company('PUT', `~/i-branches/${branchId}/vouchers/${sale.id}/sales`, lines({ itemId: other.id, qty: 1 })),
    // The new total would be less than the credit note for the returned goods.
    await company('PUT', `~/i-branches/${branchId}/vouchers/${sale.id}/sales`, {
      ...bill(50),
      itemList: sale.itemList,
    }),
  ];
  expect(refusals.map(({ status, body }) => [status, body.error.message])).toEqual([
    [422, 'SA-1 has 12 pcs of Shirt at Rs. 10.00, but 13 would be returned'],
    [422, 'SA-1 has 1 pcs of Shirt at Rs. 1,000.00, but 2 would be returned'],
    [422, 'SA-1 has 12 pcs of Shirt at Rs. 10.00, but 17 would be returned'],
    [422, 'SA-1 has 4 pcs of Shirt, but 5 would be returned'],
    [422, 'SA-1 has to keep its line of Shirt, as 5 pcs of it are returned'],
    [422, 'SA-1 comes to Rs. 65.00, but Rs. 118.00 would be given back with CN-1'],
  ]);

  // A corrected note may return the same goods again, because its former lines no longer count.
  const all = { itemList: lines({ ...dear, qty: 1 }, { ...cheap, qty: 12 }).itemList };
  expect((await company('PUT', `~/i-branches/${branchId}/vouchers/${note.id}/credit`, all)).status).toBe(200);
  expect((await giveBack({ ...cheap, qty: 1 })).status).toBe(422);
});

test('a note has to fit the lines, the date and the state of its bill', async () => {
  const { save, bill, company, branchId, item, group } = await openShop(backend, 'Lines');
  const { body: other } = await company('POST', '~/items', { name: 'Shoe', itemGroupId: group.id, unit: 'pcs' });
  const [shirts, shoes, free] = [item, other, item].map(({ id }, index) => ({
    itemId: id,
    qty: 10 - index,
    unit: 'pcs',
  }));
  const lines = (...itemList: object[]) => ({ ...bill(100), itemList });
  const { body: sale } = await save('sales', lines(shirts, shoes, free));
  expect(sale.itemList.map(({ indexNo }: { indexNo: number }) => indexNo)).toEqual([1, 2, 3]);
  const { body: note } = await save('credit', { ...lines({ ...free, indexNo: 3 }), refVoucherId: sale.id });

  const correct = async ({ id, type }: Reply['body'], body: object, at = branchId) => {
    const { status, body: saved } = await company('PUT', `~/i-branches/${at}/vouchers/${id}/${type}`, body);
    return saved.error?.message ?? [status, ...saved.itemList.map((line: { indexNo: number }) => line.indexNo)];
  };
  const [, , returned] = sale.itemList;
  // The returned line moves to the top, and the other two are entered again.
  expect(await correct(sale, lines(returned, { ...shirts, qty: 1 }, shoes))).toEqual([200, 3, 1, 2]);
  expect(await correct(sale, lines({ ...shirts, indexNo: 1 }))).toMatch(/^SA-1 has to keep its line of Shirt/);
  // The returned line itself is removed and entered again.
  expect(await correct(sale, lines({ ...free, qty: 9 }))).toEqual([200, 3]);

  const dated = 'Goods of SA-1 cannot be returned before its issue date';
  expect(await correct(note, { issueDate: '2026-05-01T06:30:00.000Z' })).toBe(dated);
  expect(await correct(note, { issueDate: '2026-05-01T19:00:00.000Z' })).toEqual([200, 3]);
  expect(await correct(sale, { issueDate: '2026-05-03T06:30:00.000Z' })).toBe(
    'SA-1 cannot be dated after CN-1, which returns goods of it',
  );
  const [own] = (await company('GET', '~/i-branches')).body;
  for (const state of [own.state, 'Kerala']) await company('POST', '~/i-branch', { ...own, state });
  const [, near, far] = (await company('GET', '~/i-branches')).body;
  expect(await correct(note, {}, near.id)).toEqual([200, 3]);
  expect(await correct(note, {}, far.id)).toMatch(/^Goods of SA-1 have to be returned at a branch in/);
});

test('a locked voucher cannot be changed or deleted until it is unlocked', async () => {
  const { body: sale } = await shop.save('sales', shop.bill(100));
  const lock = (updateLockEnabled: boolean) =>
    shop.company('POST', '~/vouchers/update-lock', { voucherIds: [sale.id], updateLockEnabled });
  await lock(true);
  expect((await shop.company('DELETE', `~/vouchers/${sale.id}`)).status).toBe(422);
  expect((await shop.company('PUT', `~/i-branches/${shop.branchId}/vouchers/${sale.id}/sales`, {})).status).toBe(422);
  const locked = (await shop.company('GET', `~/vouchers/sales/page/1?${YEAR}&updateLockEnabled=true`)).body.data;
  expect(locked.map(({ id }: { id: string }) => id)).toEqual([sale.id]);
  await lock(false);
  expect((await shop.company('DELETE', `~/vouchers/${sale.id}`)).status).toBe(200);
});

test('the PDF of a voucher opens without a token, contains its fonts, and is stored only once', async () => {
  const { body: sale } = await shop.save('sales', { ...shop.bill(100), narration: 'Pay (soon) to ₹ राम' });
  const { response, meta } = (await shop.company('GET', `~/vouchers/${sale.id}/pdf`)).body;
  expect(meta).toEqual({ name: `${sale.voucherNo}.pdf`, 'content-type': 'application/pdf' });
  const file = await backend.server.inject({ method: 'GET', url: new URL(response).pathname });
  expect([file.statusCode, file.headers['content-type']]).toEqual([200, 'application/pdf']);
  expect(file.rawPayload.toString('latin1')).toMatch(/^%PDF-1[^]*NotoSansDevanagari[^]*%%EOF\n$/);
  expect((await shop.company('GET', `~/vouchers/${sale.id}/pdf`)).body.response).toBe(response);
});

test('a PDF is deleted four weeks after it was last printed, and an uploaded one never', async () => {
  const sales = [await shop.save('sales', shop.bill(100)), await shop.save('sales', shop.bill(200))];
  const print = async ({ body: sale }: Reply): Promise<string> =>
    (await shop.company('GET', `~/vouchers/${sale.id}/pdf`)).body.response;
  const { signedUrl, url } = (await shop.company('POST', '~/aws/signed-url', { fileType: 'pdf' })).body;
  await backend.server.inject({ method: 'PUT', url: signedUrl, payload: 'order' });
  const [first, second] = [await print(sales[0]), await print(sales[1])];
  vi.useFakeTimers({ now: Date.now() + 29 * 24 * 60 * 60_000, toFake: ['Date'] });
  await print(sales[1]);
  vi.useRealTimers();
  const stored = readdirSync(join(backend.dataDir, 'files'));
  expect([first, url, second].map((address) => stored.includes(basename(address)))).toEqual([false, true, true]);
});

test.each([
  [
    'a total that is a rupee more than its parts',
    { billFinalAmount: 119 },
    /^The final amount does not match its parts/,
  ],
  ['no party', { party: undefined }, /^Please choose a party$/],
  ['no items', { itemList: [] }, /^Please add an item$/],
  [
    'more items than it can have',
    { itemList: Array(2001).fill({ itemId: 1 }) },
    /^A voucher can have at most 2000 items/,
  ],
  ['a quantity that is not a number', { itemList: [{ itemId: 1, qty: '2 doz' }] }, /^Quantity is not a number$/],
  ['an impossibly high GST rate', { itemList: [{ itemId: 1, taxPercentage: 1e308 }] }, /^GST rate is not a number$/],
  ['an overlong item name', { itemList: [{ itemId: 1, itemName: 'क'.repeat(5001) }] }, /^Item name is too long$/],
  ['null in place of a discount', { salesDiscounts: [null] }, /^Something is missing/],
])('a sale with %s is refused', async (_, fields, message) => {
  const { status, body } = await shop.save('sales', { ...shop.bill(100), ...fields });
  expect([status, body.error.message]).toEqual([422, expect.stringMatching(message)]);
});

test('a receipt is refused unless its total, its particulars and its settlements agree', async () => {
  const { body: voucher } = await shop.save('sales', shop.bill(100));
  const { body: quoted } = await shop.save('sestimation', shop.bill(100));
  const { body: bought } = await shop.save('purchase', shop.bill(100, shop.parties[1]));
  const body = shop.money(shop.parties[0], [{ voucher, amount: 40 }], 40);
  const refusals = await Promise.all([
    shop.save('receipt', shop.money(shop.parties[0], [{ voucher: quoted, amount: 40 }], 40)),
    shop.save('receipt', shop.money(shop.parties[0], [{ voucher: bought, amount: 40 }], 0, 40)),
    shop.save('receipt', shop.money(shop.parties[0], [{ voucher, amount: 40 }], 60)),
    shop.save('receipt', { ...body, billFinalAmount: '41.00' }),
    shop.save('receipt', { ...body, refAccountId: shop.parties[0].refAccountId }),
  ]);
  expect(refusals.map((reply) => reply.body.error.message)).toEqual([
    `${quoted.voucherNo} cannot be settled`,
    `${bought.voucherNo} belongs to another party`,
    'The settled vouchers do not add up to the amount paid for them',
    'The amount does not match its particulars',
    'Money cannot move from an account to itself',
  ]);
  expect((await shop.save('receipt', body)).body).toMatchObject({ paidAmount: 40, voucherList: [{ dueAmount: 78 }] });
});

test('the error about an overpaid bill names its receipts, and calls the one being saved "this voucher"', async () => {
  const { save, bill, money, company, branchId, parties } = await openShop(backend, 'Overpaid');
  const { body: voucher } = await save('sales', bill(100));
  for (const amount of [60, 58]) await save('receipt', money(parties[0], [{ voucher, amount }], amount));
  const { body } = await company('PUT', `~/i-branches/${branchId}/vouchers/${voucher.id}/sales`, bill(50));
  expect(body.error.message).toBe('SA-1 comes to Rs. 65.00, but Rs. 118.00 would be settled with RE-1, RE-2');
  // Another phone has settled the bill first.
  const late = await save('receipt', money(parties[0], [{ voucher, amount: 0.01 }], 0.01));
  expect(late.body.error.message).toContain('with RE-1, RE-2, this voucher');
});

test('vouchers of a renamed party are found by its new name and by its old one', async () => {
  const own = await openShop(backend, 'Rekha Renames');
  const [kavya] = own.parties;
  const { body: sale } = await own.save('sales', own.bill(100));
  const { body: receipt } = await own.save('receipt', own.money(kavya, [{ voucher: sale, amount: 50 }], 50));
  await own.company('PUT', `~/businesses/${kavya.id}/name`, { name: 'Roop Sangam', partyType: 'customer' });
  const find = async (text: string) => (await own.company('GET', `~/vouchers/search3?searchString=${text}`)).body;
  const found = [
    { id: receipt.id, party: { name: 'Roop Sangam' } },
    { id: sale.id, party: { name: 'Kavya Stores' } },
  ];
  expect(await find('roop')).toMatchObject(found);
  expect(await find('kavya')).toMatchObject(found);
  const { body } = await own.company('GET', `~/reports/inventory/${own.item.id}/statement/page/1?${YEAR}`);
  expect(body.data.statement).toMatchObject([{ partyName: 'Kavya Stores' }]);
});

test('a party has only one discount for each item group', async () => {
  const { company, parties, group } = shop;
  const path = `~/businesses/${parties[0].id}`;
  const terms = { itemgroupId: group.id, discountValue: '2.5', discountUnit: 'Rs.', useWholesalePrice: true };
  const [saved] = (await company('POST', `${path}/sales-discount`, [terms])).body;
  expect(saved).toMatchObject(terms);
  const changed = [{ ...terms, discountValue: 4, discountUnit: '%' }];
  expect((await company('POST', `${path}/sales-discount`, changed)).body).toMatchObject([
    { ...changed[0], id: saved.id },
  ]);
  expect((await company('GET', `${path}/party-sales-discount`)).body).toHaveLength(1);
});
