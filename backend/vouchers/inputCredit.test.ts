import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Reply, startBackend } from '../testing';
import { openShop } from './testing';

const backend = startBackend();
afterAll(backend.stop);

type Record = Reply['body'];

let shop: Awaited<ReturnType<typeof openShop>>;
let fan: Record;
beforeAll(async () => {
  shop = await openShop(backend);
  const { company } = shop;
  const { body: group } = await company('POST', '~/item-groups', {
    isBasicGroup: true,
    hsn: '8414',
    taxPercentage: 18,
  });
  fan = (await company('POST', '~/items', { name: 'Fan', itemCode: 'FA', itemGroupId: group.id, unit: 'pcs' })).body;
});

const addBranch = async (gstBusinessType: string) => {
  await shop.company('POST', '~/i-branch', { name: gstBusinessType, gstBusinessType, state: 'Maharashtra' });
  return (await shop.company('GET', '~/i-branches')).body.at(-1).id as string;
};

const line = (item: Record, qty: number, unitPrice: number, taxPercentage: number) => ({
  itemId: item.id,
  qty,
  unit: 'pcs',
  unitPrice,
  lineAmount: qty * unitPrice,
  taxPercentage,
});

/**
 * 4 shirts at 100.00, a fan at 600.00 and freight of 100.00. With their shares of the freight, the shirts have 22.00 of
 * GST and the fan 118.80.
 */
const bill = () => ({
  ...shop.bill(1000, shop.parties[1]),
  itemList: [line(shop.item, 4, 100, 5), line(fan, 1, 600, 18)],
  otherCharges: [{ name: 'Freight', amount: 100, refAccountId: shop.accounts.freight.id }],
  otherChargesAfterTax: [],
  billAmountBeforeTax: 1100,
  billTaxAmount: 140.8,
  adjustments: 0,
  billFinalAmount: 1240.8,
});

/** A debit note that returns one of the shirts. */
const note = (refVoucherId: string) => ({
  ...bill(),
  refVoucherId,
  itemList: [{ ...line(shop.item, 1, 100, 5), indexNo: 1 }],
  otherCharges: [],
  billAmountBeforeTax: 100,
  billTaxAmount: 5,
  billFinalAmount: 105,
});

const saveAt = async (branchId: string, type: string, body: object): Promise<Record> => {
  const reply = await shop.company('POST', `~/i-branches/${branchId}/vouchers/${type}`, body);
  expect(reply.status, reply.body.error?.message).toBe(200);
  return reply.body;
};

const legsOf = async (id: string) => {
  const { transactions } = (await shop.company('GET', `~/vouchers/${id}`)).body;
  return Object.fromEntries(
    transactions.map((leg: Record) => [leg.refAccountName, leg.debitAmount - leg.creditAmount]),
  );
};

const worthOf = async (item: Record, branchId: string) => {
  const query = `startDate=2026-04-01&endDate=2027-03-31&branches=${branchId}&include=estimation,challan`;
  const { body } = await shop.company('GET', `~/reports/inventory/${item.id}/statement/page/1?${query}`);
  return body.data.total.closingBalance.lineAmountSum;
};

test.each([
  ['regular', { 'Purchase Account': 1000, GST: 140.8 }, [400, 600], { 'Purchase Account': -100, GST: -5 }],
  ['composite', { 'Purchase Account': 1140.8 }, [422, 718.8], { 'Purchase Account': -105 }],
  ['unregistered', { 'Purchase Account': 1140.8 }, [422, 718.8], { 'Purchase Account': -105 }],
])('a business (%s) books goods at what they cost it', async (gstBusinessType, bought, worth, returned) => {
  const branchId = await addBranch(gstBusinessType);
  const another = await addBranch(gstBusinessType === 'regular' ? 'composite' : 'regular');
  const { id } = await saveAt(branchId, 'purchase', bill());
  const ofBill = { ...bought, 'Anand Mills': -1240.8, 'Other Charges': 100 };
  expect(await legsOf(id)).toEqual(ofBill);
  expect([await worthOf(shop.item, branchId), await worthOf(fan, branchId)]).toEqual(worth);

  // If the branch gets another GST business type, only new bills are booked with it. Notes and corrections keep that of
  // their bill.
  const register = (type: string) => shop.company('PUT', `~/i-branches/${branchId}`, { gstBusinessType: type });
  await register(gstBusinessType === 'regular' ? 'composite' : 'regular');
  const { id: noteId } = await saveAt(branchId, 'debit', note(id));
  await shop.company('PUT', `~/i-branches/${branchId}/vouchers/${id}/purchase`, { narration: 'Checked' });
  expect(await legsOf(id)).toEqual(ofBill);
  expect(await legsOf(noteId)).toEqual({ ...returned, 'Anand Mills': 105 });
  await register(gstBusinessType);

  // Moving a bill to a branch with another GST business type also changes how its notes are booked.
  const wrong = await saveAt(another, 'purchase', bill());
  const { id: wrongNote } = await saveAt(another, 'debit', note(wrong.id));
  const notePath = `~/i-branches/${another}/vouchers/${wrongNote}/debit`;
  await shop.company('PUT', notePath, { narration: 'Torn' });
  expect(await legsOf(wrong.id)).not.toEqual(ofBill);
  await shop.company('PUT', `~/i-branches/${branchId}/vouchers/${wrong.id}/purchase`, {});
  expect(await legsOf(wrong.id)).toEqual(ofBill);
  expect(await legsOf(wrongNote)).toEqual({ ...returned, 'Anand Mills': 105 });
  // The note still counts as corrected. A late request from before the correction would otherwise undo it.
  expect((await shop.company('PUT', `${notePath}?replaces=`, {})).status).toBe(422);
});

test('the reports of a composition dealer balance, also with challans and estimations', async () => {
  const { company, branchId } = shop;
  await company('PUT', `~/i-branches/${branchId}`, { gstBusinessType: 'composite' });
  await saveAt(branchId, 'pchallan', bill());
  await saveAt(branchId, 'pestimation', bill());
  expect([await worthOf(shop.item, branchId), await worthOf(fan, branchId)]).toEqual([844, 1437.6]);
  for (const include of ['', 'challan', 'estimation,challan']) {
    const query = `startTime=2026-04-01&endTime=2027-03-31&include=${include}`;
    const { body: sheet } = await company('GET', `~/reports/balance-sheet?${query}`);
    expect(sheet.totalAssets).toBe(sheet.totalLiabilities);
    // No goods have been sold, so the closing stock is worth as much as all purchases together.
    const { body: result } = await company('GET', `~/reports/profit-loss?${query}`);
    expect(result.directRevenuesTotal, include).toBe(result.directExpensesTotal);
  }
});
