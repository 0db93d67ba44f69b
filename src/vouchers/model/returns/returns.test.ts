import * as fc from 'fast-check';
import { expect, test } from 'vitest';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { roundOff } from '@/utils/roundOff';
import { sumOf } from '../calculation/sumOf';
import type { VoucherLineItem } from '../calculation/types';
import { listOutdatedNotes, mapReferenceVoucher } from './mapReferenceVoucher';
import type { CreditDebitNoteVoucherDraft, PurchaseSalesVoucherDraft, ServerVoucher } from '../types';
import { withBilledPrice } from './returnedLines';
import { creditNoteVoucherSummaryReducer } from '../drafts/creditNoteVoucherSummaryReducer';
import { previewLine } from '../drafts/previewLine';
import { purchaseVoucherSummaryReducer } from '../drafts/purchaseVoucherSummaryReducer';

const { addCreditDebitNoteVoucherSummary: notes, addPurchaseSalesVoucherSummary: sales, voucher } = ActionTypes;

const branch = { id: 'b1', name: 'Surat', state: 'Gujarat', gstBusinessType: 'regular' };

/** A sale as the backend returns it. */
const bill = (
  itemList: VoucherLineItem[],
  { adjustments: roundoffValue = 0, ...values }: Partial<PurchaseSalesVoucherDraft>,
  state = 'Gujarat',
) => {
  const party = { refId: 'p1', name: 'Kavya Stores', state };
  const voucherData = { gstBusinessType: 'regular', ...values, party, voucherDetails: { branch } };
  const draft = [
    { type: typeForVoucher(voucher.POPULATE_STORE_WITH_VOUCHER, 'SALES'), payload: { voucherData } },
    { type: typeForVoucher(sales.RESET_ITEMS, 'SALES'), payload: itemList },
    { type: typeForVoucher(sales.ADD_ROUNDING_OFF, 'SALES'), payload: { roundoffValue } },
  ].reduce(purchaseVoucherSummaryReducer, undefined)!;
  const { items, voucherDetails, ...saved } = draft;
  return {
    ...saved,
    id: 'v1',
    _id: 'v1',
    type: 'sales',
    voucherNo: 'SA-1',
    branch,
    branchGSTBusinessType: branch.gstBusinessType,
    itemList: items,
  } as unknown as ServerVoucher;
};

const send = (constant: string, payload: object) => ({ type: typeForVoucher(constant, 'CREDIT_NOTE'), payload });

/** Makes a credit note. `choose` returns the quantity to give back for each line of the bill. */
const giveBack = (reference: ServerVoucher, choose: (line: VoucherLineItem) => number | undefined) => {
  const chosen = [
    send(notes.ADD_VOUCHER_DETAILS, { voucherDetails: { branch } }),
    send(notes.ADD_REFERENCE_VOUCHER, { voucherDetails: reference }),
    send(notes.GET_ITEMS_FOR_REFERENCE_VOUCHER, { voucher: reference }),
  ].reduce(creditNoteVoucherSummaryReducer, undefined)!;
  return chosen.referenceVoucher!.items!.reduce((note, line) => {
    const qty = choose(line);
    if (!qty) return note;
    return creditNoteVoucherSummaryReducer(note, send(notes.ADD_ITEM_TO_RETURNS_LIST, { item: { ...line, qty } }));
  }, chosen);
};

const shirts = { itemId: 1, itemGroupId: 'g1', hsn: '6205', taxPercentage: 5, unit: 'pcs', qty: '3', unitPrice: 100 };
const shoes = { itemId: 2, itemGroupId: 'g2', hsn: '6403', taxPercentage: 18, unit: 'pcs', qty: 1, unitPrice: '200' };
const rice = { ...shirts, itemId: 3, itemGroupId: 'g3', hsn: '1006', taxPercentage: 0 };
const tenPercent = { additionalDiscount: { unit: '%', value: 10 } };
const ownDiscount = { discountValue: '5', discountUnit: '%' };
const partyTerms = [{ itemgroupId: 'g1', discountValue: 2, discountUnit: 'Rs', useWholesalePrice: false }];
const percentTerms = [{ ...partyTerms[0], itemgroupId: 'g2', discountUnit: '%' }];

test.each([
  { name: 'all of it', lines: [shirts], values: tenPercent, returned: [3], discounts: [10], total: 283.5 },
  { name: 'one of three', lines: [shirts], values: tenPercent, returned: [1], discounts: [10], total: 94.5 },
  {
    name: 'one of two rates, beside a discount in rupees and one of its own',
    lines: [shirts, { ...shoes, ...ownDiscount }],
    values: { additionalDiscount: { unit: 'Rs', value: 50 } },
    returned: [0, 1],
    // The shoes are worth 190 of 490 rupees, so 19.39 of the 50 rupees' discount are theirs.
    discounts: [14.695],
    total: 201.31,
  },
  {
    name: 'two pieces, after a bill discount, party terms for each piece and a coupon',
    lines: [shirts, shoes],
    values: {
      ...tenPercent,
      hasExclusiveDiscount: true,
      salesDiscounts: partyTerms,
      couponDiscount: { unit: '%', value: 5 },
    },
    returned: [2],
    // 100 rupees less 10 and 2, then less 5 percent.
    discounts: [16.4],
    total: 175.56,
  },
  {
    name: 'goods without a discount on the bill',
    lines: [{ ...shirts, ...ownDiscount }],
    values: {},
    returned: [3],
    discounts: ['5'],
    total: 299.26,
  },
])('a credit note gives back what was billed for $name', ({ lines, values, returned, discounts, total }) => {
  const note = giveBack(bill(lines, values), ({ indexNo }) => returned[Number(indexNo) - 1]);
  expect(note.items.map(({ discountValue }) => discountValue)).toEqual(discounts);
  expect(note.billFinalAmount).toBe(total);
});

test.each([
  [1, 0],
  [3, 50],
])('for a bill of 3 free pieces and a freight of 50, returning %i gives back Rs. %i', (returned, total) => {
  const free = { ...shirts, discountValue: 100, discountUnit: '%' };
  const sale = bill([free], { otherChargesAfterTax: [{ name: 'Freight', amount: 50, refAccountId: 'freight' }] });
  expect(giveBack(sale, () => returned).billFinalAmount).toBe(total);
});

test('a note gives back the GST of the branch that wrote the bill, even if that branch has changed since', () => {
  const sale = { ...bill([shirts], {}), iBranchId: 'b2', branch: { name: 'Pune', state: 'Maharashtra' } };
  const note = giveBack(sale, () => 1);
  expect(note.voucherDetails.branch).toMatchObject({ id: 'b2', name: 'Pune' });
  expect(note.tax).toMatchObject([{ igst: 5, cgst: 0, sgst: 0 }]);

  const today = { ...branch, id: 'b2', gstBusinessType: 'composite' };
  const edited = [
    send(notes.ADD_VOUCHER_DETAILS, { voucherDetails: { branch: today } }),
    send(notes.ADD_ITEM_TO_RETURNS_LIST, { item: { ...note.items[0], qty: 2 } }),
  ].reduce(creditNoteVoucherSummaryReducer, note);
  expect(edited.tax).toMatchObject([{ igst: 10, cgst: 0, sgst: 0 }]);

  // This bill was written without GST, while another phone registered the branch.
  expect(giveBack({ ...sale, billTaxAmount: 0 }, () => 1).tax).toEqual([]);
});

test('while a line is typed, its preview shows the totals that the note will have', () => {
  const half = giveBack(bill([shirts, shoes], tenPercent), ({ indexNo }) => (indexNo === 1 ? 2 : 0));
  const [, line] = half.referenceVoucher!.items!;
  const { item, totalAmount, totalTax } = previewLine(half, line);
  const type = typeForVoucher(notes.ADD_ITEM_TO_RETURNS_LIST, 'CREDIT_NOTE');
  const added = creditNoteVoucherSummaryReducer(half, { type, payload: { item } });
  expect(added).toMatchObject({ billFinalAmount: totalAmount, billTaxAmount: totalTax });
  expect(added.items[1].lineAmount).toBe(item.lineAmount);
  expect(totalAmount).toBeGreaterThan(half.billFinalAmount);
});

const tenShirts = [{ ...shirts, qty: 10, unitPrice: 1000 }];
const rebateOf = (amount: number) => [{ name: 'Rebate', amount }];

test.each([
  { name: 'a rebate', values: { otherChargesAfterTax: rebateOf(-500) }, total: 3000 },
  { name: 'a rebate before tax', values: { otherCharges: rebateOf(-500) }, total: 2992.5 },
  { name: 'the rounding of many estimations', values: { adjustments: -20 }, total: 3144 },
  { name: 'a round-off', values: { adjustments: -0.4 }, total: 3150 },
  { name: 'freight', values: { otherCharges: rebateOf(200) }, total: 3150 },
  {
    name: 'a rebate that exceeds the goods',
    values: { otherCharges: rebateOf(20_000), otherChargesAfterTax: rebateOf(-12_000) },
    total: 0,
  },
])('returning three of ten pieces gives back Rs. $total of a bill with $name', ({ values, total }) => {
  expect(giveBack(bill(tenShirts, values), () => 3).billFinalAmount).toBe(total);
});

const asReturn = (voucherNo: string, note: CreditDebitNoteVoucherDraft) => ({
  ...note,
  id: voucherNo,
  voucherNo,
  itemList: note.items,
});

/** Opens a saved note and presses UPDATE on its line. */
const confirm = (reference: ServerVoucher, note: ReturnType<typeof asReturn>) => {
  const voucherData = { ...note, referenceVoucher: mapReferenceVoucher(reference, note.id) };
  const opened = creditNoteVoucherSummaryReducer(undefined, send(voucher.POPULATE_STORE_WITH_VOUCHER, { voucherData }));
  return creditNoteVoucherSummaryReducer(opened, send(notes.ADD_ITEM_TO_RETURNS_LIST, { item: note.items[0] }));
};

test.each([
  // A difference of one paisa comes from rounding. The note keeps its price, because the money may have been paid out.
  [383.94, 383.95],
  [383.9, 383.9],
])('a note over 383.95 whose goods are now billed at %d gives back %d', (unitPrice, expected) => {
  const billed = { ...shirts, indexNo: 1, qty: 1, unitPrice };
  // The result is the same if the user first enters a smaller quantity.
  const part = withBilledPrice({ ...billed, unitPrice: 383.95, hsn: '', qty: 0.4 }, [billed]);
  expect(withBilledPrice({ ...part, qty: 1 }, [billed])).toEqual({ ...billed, unitPrice: expected, discountValue: 0 });
});

test('a correction of the bill makes an earlier note outdated, and editing the note applies the new prices', () => {
  const first = asReturn(
    'CN-1',
    giveBack(bill(tenShirts, {}), () => 3),
  );
  const corrected = { ...bill(tenShirts, { additionalDiscount: { unit: '%', value: 20 } }), returns: [first] };
  expect([first.billFinalAmount, listOutdatedNotes(corrected)]).toEqual([3150, ['CN-1']]);
  expect(giveBack(corrected, () => 7).billFinalAmount).toBe(8400 - 3150);

  const lowered = { ...bill(tenShirts, { otherChargesAfterTax: rebateOf(-500) }), returns: [first] };
  expect(listOutdatedNotes(lowered)).toEqual(['CN-1']);
  expect(listOutdatedNotes({ ...bill(tenShirts, {}), returns: [first] })).toEqual([]);

  const fitting = asReturn('CN-1', confirm(corrected, first));
  expect([fitting.billFinalAmount, listOutdatedNotes({ ...corrected, returns: [fitting] })]).toEqual([2520, []]);

  // The prices on the bill rise, and its notes are corrected one after the other.
  const second = asReturn(
    'CN-2',
    giveBack({ ...corrected, returns: [fitting] }, () => 7),
  );
  const dearer = { ...bill(tenShirts, { adjustments: -0.5 }), returns: [fitting, second] };
  const one = asReturn('CN-1', confirm(dearer, fitting));
  const two = confirm({ ...dearer, returns: [one, second] }, second);
  expect([second, one, two].map(({ billFinalAmount }) => billFinalAmount)).toEqual([5880, 3150, 7349.5]);
});

const untaxed = bill(tenShirts, { gstBusinessType: '' });

test.each([
  { name: 'its customer is put in another state', now: bill(tenShirts, {}, 'Kerala'), tax: [{ igst: 150, cgst: 0 }] },
  { name: 'it moves to a branch with GST', billed: untaxed, tax: [{ igst: 0, cgst: 75 }] },
  { name: 'it moves to a branch without GST', now: untaxed, tax: [] },
])('a bill makes its note outdated if $name, and editing the note applies the new GST', (given) => {
  const { billed = bill(tenShirts, {}), now = bill(tenShirts, {}), tax } = given;
  const note = asReturn(
    'CN-1',
    giveBack(billed, () => 3),
  );
  expect(listOutdatedNotes({ ...billed, returns: [note] })).toEqual([]);

  const corrected = { ...now, returns: [note] };
  expect(listOutdatedNotes(corrected)).toEqual(['CN-1']);
  expect(giveBack(corrected, () => 7).billTaxAmount).toBe(Number(now.billTaxAmount) * 0.7);
  const fitting = asReturn('CN-1', confirm(corrected, note));
  expect(fitting).toMatchObject({ billFinalAmount: Number(now.billFinalAmount) * 0.3, tax });
  expect(listOutdatedNotes({ ...now, returns: [fitting] })).toEqual([]);
});

test('if a supplier is registered after all goods were returned, each corrected note gets its own GST', () => {
  const sale = bill(tenShirts, {});
  const billed = {
    ...sale,
    type: 'purchase',
    party: { ...sale.party, gstPartyType: 'unregistered' },
    billTaxAmount: 0,
  };
  const [first, second] = [3, 7].map((qty) =>
    asReturn(
      `DN-${qty}`,
      giveBack(billed, () => qty),
    ),
  );
  const corrected = { ...sale, type: 'purchase', party: { ...sale.party, gstPartyType: 'regular' } };
  const one = asReturn('DN-3', confirm({ ...corrected, returns: [first, second] }, first));
  const two = confirm({ ...corrected, returns: [one, second] }, second);
  expect([first, second, one, two].map(({ billFinalAmount }) => billFinalAmount)).toEqual([3000, 7000, 3150, 7350]);
});

test('the note with the last goods keeps its amounts if the bill arrives a second time', () => {
  const sale = bill([{ ...shirts, unitPrice: 100.08 }], {});
  const first = asReturn(
    'CN-1',
    giveBack(sale, () => 1),
  );
  const reference = { ...sale, returns: [first] };
  const last = giveBack(reference, () => 2);
  const loaded = send(notes.GET_ITEMS_FOR_REFERENCE_VOUCHER, { voucher: reference });
  const totals = [last, creditNoteVoucherSummaryReducer(last, loaded)].map(({ billFinalAmount }) => billFinalAmount);
  expect([sale.billFinalAmount, first.billFinalAmount, ...totals]).toEqual([315.26, 105.08, 210.18, 210.18]);
});

test('if another note gives back too much, only the note with the last goods gives back less', () => {
  const first = giveBack(bill(tenShirts, {}), () => 7);
  const returns = [{ ...first, id: 'CN-1', voucherNo: 'CN-1', itemList: first.items }];
  const corrected = { ...bill(tenShirts, { additionalDiscount: { unit: '%', value: 20 } }), returns };
  const totals = [2, 3].map((qty) => giveBack(corrected, () => qty).billFinalAmount);
  expect(totals).toEqual([1680, 8400 - 7350]);
});

test.each([
  { state: 'Gujarat', billed: { igst: 0, cgst: 75, sgst: 75 } },
  { state: 'Kerala', billed: { igst: 150, cgst: 0, sgst: 0 } },
])('the last goods give back the GST of a bill to $state, even after an old note with another GST', (given) => {
  const { state, billed } = given;
  const sale = bill(tenShirts, {}, state);
  const first = giveBack(sale, () => 7);
  const other = billed.igst ? { igst: 0, cgst: 175, sgst: 175 } : { igst: 350, cgst: 0, sgst: 0 };
  const tax = first.tax.map((row) => ({ ...row, ...other }));
  const returns = [{ ...first, id: 'CN-1', voucherNo: 'CN-1', itemList: first.items, tax }];
  const last = giveBack({ ...sale, returns }, () => 3);
  expect(last).toMatchObject({ billTaxAmount: 150, billFinalAmount: 3150, tax: [{ tax: 150, ...billed }] });
});

test('a note that returns more than is left does not count as the last one', () => {
  const first = giveBack(bill(tenShirts, {}), () => 7);
  const returns = [{ ...first, id: 'CN-1', voucherNo: 'CN-1', itemList: first.items }];
  const { adjustments, billTaxAmount, billFinalAmount } = giveBack({ ...bill(tenShirts, {}), returns }, () => 4);
  expect([adjustments, billTaxAmount, billFinalAmount]).toEqual([0, 200, 4200]);
});

/** Makes one more credit note after `returns`. */
const returnMore = (reference: ServerVoucher, returns: NonNullable<ServerVoucher['returns']>, qty: number) => {
  const note = giveBack({ ...reference, returns }, () => qty);
  return [...returns, asReturn(`CN-${returns.length + 1}`, note)];
};

test('once all goods are returned, notes that add up to the bill are not outdated', () => {
  const sale = bill(tenShirts, {});
  const rebate = { otherChargesAfterTax: rebateOf(-3) };
  const lowered = bill(tenShirts, rebate);
  // The first two notes each lack 90 paise of the rebate. The last note makes up for them.
  const returns = returnMore(lowered, returnMore(sale, returnMore(sale, [], 3), 3), 4);
  expect(returns.map(({ billFinalAmount }) => billFinalAmount)).toEqual([3150, 3150, 4197]);
  expect(listOutdatedNotes({ ...lowered, returns })).toEqual([]);
  // If the customer's state on the bill changes, the GST of all notes is wrong.
  const moved = bill(tenShirts, rebate, 'Kerala');
  expect(listOutdatedNotes({ ...moved, returns })).toEqual(['CN-1', 'CN-2', 'CN-3']);
});

test('the last note is not outdated if the rounded GST of the others leaves none for it', () => {
  const sale = bill([{ ...shirts, unitPrice: 0.33 }], {});
  const returns = returnMore(sale, returnMore(sale, returnMore(sale, [], 1), 1), 1);
  expect(returns.map(({ billTaxAmount }) => billTaxAmount)).toEqual([0.02, 0.02, 0]);
  expect(listOutdatedNotes({ ...sale, returns })).toEqual([]);
});

const discount = (values: number[]) =>
  fc.record({ unit: fc.constantFrom('%', 'Rs'), value: fc.constantFrom(...values) });
const line = fc.record({
  kind: fc.constantFrom(shirts, shoes, rice),
  qty: fc.integer({ min: 1, max: 12 }),
  unitPrice: fc.integer({ min: 2000, max: 50_000 }).map((paise) => paise / 100),
  discountValue: fc.constantFrom('0', '7.5'),
  discountUnit: fc.constantFrom('%', 'Rs'),
});
const charges = (name: string) =>
  fc.constantFrom(...[0, 120, -35.5].map((amount) => (amount ? [{ name, amount, refAccountId: 'a1' }] : [])));
const values = fc.record({
  otherCharges: charges('Freight'),
  otherChargesAfterTax: charges('Settlement'),
  additionalDiscount: discount([0, 2.5, 7.77]),
  couponDiscount: discount([0, 1]),
  hasExclusiveDiscount: fc.boolean(),
  salesDiscounts: fc.constantFrom(partyTerms, percentTerms),
});

test('all notes of a bill together give back what was billed, its GST, charges and round-off included', () => {
  fc.assert(
    fc.property(
      fc.array(line, { minLength: 1, maxLength: 6 }),
      values,
      fc.constantFrom('Gujarat', 'Kerala'),
      fc.array(fc.double({ min: 0, max: 1, noNaN: true }), { maxLength: 2 }),
      fc.constantFrom(-5, 0, 1),
      (lines, terms, state, shares, rounded) => {
        const itemList = lines.map(({ kind, ...fields }) => ({ ...kind, ...fields }));
        const exact = bill(itemList, terms, state);
        const total = Math.floor(exact.billFinalAmount!) + rounded;
        fc.pre(total >= 0);
        const reference = bill(itemList, { ...terms, adjustments: roundOff(total - exact.billFinalAmount!) }, state);

        const left = lines.map(({ qty }) => qty);
        let returns: NonNullable<ServerVoucher['returns']> = [];
        for (const share of [...shares, 1]) {
          const note = giveBack({ ...reference, returns }, ({ indexNo }) => {
            const qty = Math.ceil(left[Number(indexNo) - 1] * share);
            left[Number(indexNo) - 1] -= qty;
            return qty;
          });
          const id = `note ${returns.length}`;
          returns = [...returns, { ...note, id, voucherNo: id, itemList: note.items }];
        }
        // Skip bills with rebates that exceed the value of the goods.
        fc.pre(returns.every(({ billFinalAmount }) => billFinalAmount >= 0));
        expect(roundOff(sumOf(returns, ({ billFinalAmount }) => billFinalAmount))).toBe(reference.billFinalAmount);
        expect(roundOff(sumOf(returns, ({ billTaxAmount }) => billTaxAmount!))).toBe(reference.billTaxAmount);
        expect(listOutdatedNotes({ ...reference, returns })).toEqual([]);

        // Open the first note again, change it and change it back.
        const [{ id, billFinalAmount, itemList: items }] = returns;
        if (items.length === 0) return;
        const referenceVoucher = mapReferenceVoucher({ ...reference, returns }, id);
        const voucherData = { voucherDetails: { branch }, gstBusinessType: 'regular', party: reference.party };
        const again = [
          send(voucher.POPULATE_STORE_WITH_VOUCHER, { voucherData: { ...voucherData, referenceVoucher, items } }),
          ...[99, items[0].qty].map((qty) => send(notes.ADD_ITEM_TO_RETURNS_LIST, { item: { ...items[0], qty } })),
        ].reduce(creditNoteVoucherSummaryReducer, undefined)!;
        expect(again.billFinalAmount).toBe(billFinalAmount);
      },
    ),
    { numRuns: 300 },
  );
});
