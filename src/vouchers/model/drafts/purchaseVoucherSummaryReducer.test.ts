import * as fc from 'fast-check';
import { expect, test } from 'vitest';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { DiscountSpec, OtherCharge, PartySalesDiscount, VoucherLineItem } from '../calculation/types';
import { deriveTotals } from '../deriveTotals';
import { purchaseSalesVoucherEdits as actions } from './purchaseSalesVoucherEdits';
import { purchaseVoucherSummaryReducer } from './purchaseVoucherSummaryReducer';
import { openStore } from '../testing/openStore';
import type { PurchaseSalesVoucherDraft, VoucherParty } from '../types';

type Draft = PurchaseSalesVoucherDraft;

const { addPurchaseSalesVoucherSummary: types, document, voucher } = ActionTypes;

const branch = { id: 'b1', name: 'Surat', state: 'Gujarat', gstBusinessType: 'regular' };
const kavya: VoucherParty = { id: 'p1', name: 'Kavya Stores', state: 'Maharashtra', gstBusinessType: 'regular' };

const shirt = { id: 'shirt', itemId: 'shirt', itemGroupId: 'g1', hsn: '6109', taxPercentage: 5 };
const shoe = { id: 'shoe', itemId: 'shoe', itemGroupId: 'g2', hsn: '0401', taxPercentage: 18 };

/** Opens a new voucher. `edits` are those that its screens make. */
const openScreens = (voucherType: 'SALES' | 'PURCHASE') => {
  const { dispatch, getState } = openStore({ purchaseVoucherSummary: purchaseVoucherSummaryReducer });
  const draft = (): Draft => getState().purchaseVoucherSummary;
  const send = (constant: string, payload?: unknown) =>
    dispatch({ type: typeForVoucher(constant, voucherType), payload });
  const lineAt = (position: number): VoucherLineItem | undefined => draft().items[position % draft().items.length];

  const edits = {
    pickParty: (partyDetails: VoucherParty) => send(types.ADD_PARTY_DETAILS, { partyDetails }),
    moveParty: (state: string) =>
      send(types.ADD_SHIPPING_CURRENT_BALANCE_DETAILS_TO_PARTY, { shipping: { state }, balanceResp: {} }),
    clearParty: () => dispatch(actions.clearPartyDetails(voucherType)),
    setBranch: (fields: Partial<typeof branch>) =>
      dispatch(actions.addVoucherDetails({ voucherDetails: { branch: { ...branch, ...fields } }, voucherType })),

    addLine: (line: VoucherLineItem) =>
      dispatch(actions.addItemToSelectedList({ item: { ...line, serialNo: draft().items.length + 1 }, voucherType })),
    changeLine: ([position, fields]: [number, Partial<VoucherLineItem>]) => {
      const old = lineAt(position);
      if (old) dispatch(actions.addItemToSelectedList({ item: { ...old, ...fields }, voucherType }));
    },
    changeQty: ([position, newQty]: [number, string]) => {
      const old = lineAt(position);
      if (!old) return;
      const { id: itemId, serialNo } = old;
      dispatch(actions.updateQuantityForSelectedItem({ itemId, serialNo, newQty, voucherType }));
    },
    removeLine: (position: number) => {
      const old = lineAt(position);
      if (!old) return;
      const { id: itemId, serialNo } = old;
      dispatch(actions.removeItemFromSelectedList({ itemId, serialNo, voucherType }));
    },

    discount: (discountDetails: DiscountSpec) =>
      dispatch(actions.addAdditionalDiscount({ discountDetails, voucherType })),
    charge: ([otherCharges, isAfterTax]: [OtherCharge, boolean]) =>
      dispatch(actions.addOtherCharges({ otherCharges, isAfterTax, voucherType })),
    applyTerms: (flag: boolean) => dispatch(actions.applyExclusiveDiscount(flag)),
    changeTerms: (salesDiscounts: PartySalesDiscount[]) => dispatch(actions.updateSalesDiscounts({ salesDiscounts })),
    takePartyTerms: () => dispatch(actions.checkUpdateSalesDiscout()),
    roundOff: (choice: number) => {
      const candidate = draft().roundOffValue?.[choice];
      if (candidate) dispatch(actions.addRoundingoff({ roundoffValue: candidate.offset, voucherType }));
    },
  };
  return { draft, edits };
};

const paise = (max: number) => fc.integer({ min: 0, max: max * 100 }).map((amount) => amount / 100);
const unit = fc.constantFrom('%', 'Rs');
const state = fc.constantFrom('', 'Gujarat', 'Kerala');
const position = fc.nat(9);
const partyTerms = fc.array(
  fc.record({
    itemgroupId: fc.constantFrom('g1', 'g2'),
    discountValue: paise(10),
    discountUnit: unit,
    useWholesalePrice: fc.constant(false),
  }),
  { maxLength: 2 },
);
const line = fc
  .record({
    item: fc.constantFrom(shirt, shoe),
    qty: fc.integer({ min: 1, max: 12 }),
    unitPrice: paise(500),
    discountValue: fc.constantFrom('0', '5', '12.5'),
    discountUnit: unit,
  })
  .map(({ item, ...fields }) => ({ ...item, ...fields, unit: 'pcs' }));

/** A random edit: the name of one of the `edits` above, with its argument. */
const edit = fc.oneof(
  fc.record({
    pickParty: fc.record({ id: fc.constant('p2'), state, gstBusinessType: fc.constantFrom('regular', 'composite') }),
  }),
  fc.record({ moveParty: state }),
  fc.record({ clearParty: fc.constant(undefined) }),
  fc.record({ setBranch: fc.record({ state, gstBusinessType: fc.constantFrom('regular', 'composite') }) }),
  { arbitrary: fc.record({ addLine: line }), weight: 6 },
  { arbitrary: fc.record({ changeLine: fc.tuple(position, fc.record({ unitPrice: paise(500) })) }), weight: 2 },
  fc.record({ changeLine: fc.tuple(position, fc.constantFrom(shirt, shoe)) }),
  fc.record({ changeQty: fc.tuple(position, fc.constantFrom('3', '12')) }),
  fc.record({ removeLine: position }),
  fc.record({ discount: fc.record({ unit, value: paise(30) }) }),
  fc.record({
    charge: fc.tuple(fc.record({ name: fc.constantFrom('Freight', 'Tip'), amount: paise(90) }), fc.boolean()),
  }),
  fc.record({ applyTerms: fc.boolean() }),
  fc.record({ changeTerms: partyTerms }),
  fc.record({ takePartyTerms: fc.constant(undefined) }),
  fc.record({ roundOff: fc.nat(2) }),
);

test.each(['SALES', 'PURCHASE'] as const)(
  'after any edits a %s voucher has the same totals as one that was entered like this from the start',
  (voucherType) => {
    fc.assert(
      fc.property(fc.array(edit, { minLength: 1, maxLength: 15 }), (sequence) => {
        const { draft, edits } = openScreens(voucherType);
        edits.setBranch({});
        edits.pickParty(kavya);
        for (const step of sequence) {
          for (const [name, choice] of Object.entries(step)) edits[name as keyof typeof edits](choice as never);
          expect(draft()).toMatchObject(deriveTotals(draft()));
        }
      }),
      { numRuns: 150 },
    );
  },
);

test('lines that an edit does not touch stay the same objects', () => {
  const { draft, edits } = openScreens('SALES');
  for (const unitPrice of [100, 200, 300]) edits.addLine({ ...shirt, qty: 1, unitPrice });
  const before = draft().items;
  edits.changeLine([1, { unitPrice: 250 }]);
  expect(draft().items.map((item, index) => item === before[index])).toEqual([true, false, true]);

  const { items } = draft();
  edits.discount({ unit: '%', value: 5 });
  expect(draft().items).toBe(items);
});

const sale = (constant: string, payload?: unknown) => ({ type: typeForVoucher(constant, 'SALES'), payload });
const purchase = (constant: string, payload?: unknown) => ({ type: typeForVoucher(constant, 'PURCHASE'), payload });

const after = (...sent: { type: string; payload?: unknown }[]): Draft =>
  sent.reduce(purchaseVoucherSummaryReducer, purchaseVoucherSummaryReducer(undefined, { type: 'start' }));

const add = (...lines: Partial<VoucherLineItem>[]) =>
  lines.map((fields, index) =>
    sale(types.ADD_ITEM_TO_SELECTED_LIST, {
      item: { ...shirt, qty: 1, unitPrice: 100, serialNo: index + 1, ...fields },
    }),
  );

const verifier = { refId: 'u1', name: 'Asha' };
const saved = { id: 'v1', paidAmount: 40, billFinalAmount: 777, status: 'unpaid' };
const filled = [
  sale(types.ADD_PARTY_DETAILS, { partyDetails: { id: 'p0' } }),
  sale(types.ADD_VOUCHER_DETAILS, { voucherDetails: { branch } }),
  ...add({}, { ...shoe }),
  sale(types.ADD_ADDITIONAL_DISCOUNT, { discount: { unit: 'Rs', value: 5 } }),
  sale(types.ADD_OTHER_CHARGES, { otherCharges: { name: 'Freight', amount: 10 } }),
  sale(types.UPDATE_NARRATION, 'Urgent'),
  sale(types.ADD_INTERNAL_NOTES, 'First'),
  sale(types.ADD_INTERNAL_NOTES, 'Second'),
  sale(types.ADD_VERIFY_BY, verifier),
  sale(types.ADD_VERIFY_BY, verifier),
  sale(voucher.POPULATE_STORE_WITH_VOUCHER, { voucherData: saved }),
];

test('a saved voucher keeps the totals from the backend until an edit changes them', () => {
  const dated = sale(types.ADD_VOUCHER_DETAILS, { voucherDetails: { branch, issueDate: '2026-05-02' } });
  // The user has opened the line and confirmed it unchanged.
  expect(after(...filled, dated, sale(types.CLEAR_SHIPPING_DETAILS), ...add({}))).toMatchObject(saved);
  // The user has added one piece too many and removed it again.
  expect(after(...filled, ...add({ qty: 2 }), ...add({}))).toMatchObject({ billFinalAmount: 777 });
  const roundedOff = sale(types.ADD_ROUNDING_OFF, { roundoffValue: -7 });
  expect(after(...filled, roundedOff)).toMatchObject({ ...saved, billFinalAmount: 770, adjustments: -7 });
  const discounted = sale(types.ADD_ADDITIONAL_DISCOUNT, { discount: { unit: 'Rs', value: 0 } });
  expect(after(...filled, discounted).billFinalAmount).toBe(234.16);
});

test.each([
  { side: 'sale', send: sale, items: [shirt, shoe], additionalDiscount: { unit: 'Rs', value: 5 }, gst: 'regular' },
  { side: 'purchase', send: purchase, items: [], additionalDiscount: { unit: '%', value: 0 }, gst: 'composite' },
])(
  'choosing another party for a $side removes what was agreed with the former one',
  ({ send, items, additionalDiscount, gst }) => {
    const salesDiscounts = [{ itemgroupId: 'g1', discountValue: 5, discountUnit: '%', useWholesalePrice: false }];
    const partyDetails = { ...kavya, gstBusinessType: 'composite', city: 'Pune', salesDiscounts };
    const draft = after(...filled, send(types.ADD_PARTY_DETAILS, { partyDetails }));
    expect(draft).toMatchObject({
      items,
      additionalDiscount,
      salesDiscounts,
      party: partyDetails,
      gstBusinessType: gst,
      shippingAddress: { city: 'Pune', state: 'Maharashtra' },
      voucherDetails: { branch },
      otherCharges: [{ name: 'Freight', amount: 10 }],
      id: 'v1',
      paidAmount: 0,
      // Texts that the user has typed stay when another party is chosen.
      narration: 'Urgent',
      internalNotes: ['Second'],
      verifiedBy: [verifier],
    });
  },
);

const freight = { name: 'Freight', amount: 100, description: 'Van' };
const linked = { _id: 'e1', id: 'e1', narration: 'Old' };

test.each([
  {
    name: 'the tapped one of two lines of an item goes, and the others are numbered anew',
    sent: [
      ...add({}, { qty: 2 }, { qty: 3 }),
      sale(types.REMOVE_ITEM_FROM_SELECTED_LIST, { itemId: 'shirt', serialNo: 2 }),
    ],
    expected: {
      items: [
        { qty: 1, serialNo: 1 },
        { qty: 3, serialNo: 2 },
      ],
    },
  },
  {
    name: 'a new quantity reaches the tapped line',
    sent: [...add({}, {}), sale(types.UPDATE_QTY_FOR_SELECTED_ITEM, { itemId: 'shirt', serialNo: 2, newQty: '5' })],
    expected: { items: [{ qty: 1 }, { qty: 5, lineAmount: 500 }] },
  },
  {
    name: 'a quantity that was half typed leaves no trace in the totals',
    sent: [
      ...add({}, { qty: 2 }),
      ...['.', '3'].map((newQty) => sale(types.UPDATE_QTY_FOR_SELECTED_ITEM, { serialNo: 1, newQty })),
    ],
    expected: { lineItemQtySum: 5, billFinalAmount: 500 },
  },
  {
    name: 'a line of the same price but another rate is taxed anew',
    sent: [sale(types.ADD_VOUCHER_DETAILS, { voucherDetails: { branch } }), ...add({}), ...add(shoe)],
    expected: { billFinalAmount: 118, tax: [{ hsn: '0401', taxPercentage: 18 }] },
  },
  {
    name: 'without its number a line is found by its item',
    sent: [...add({}, shoe), sale(types.REMOVE_ITEM_FROM_SELECTED_LIST, { itemId: 'shoe' })],
    expected: { items: [{ id: 'shirt' }] },
  },
  {
    name: 'a serial number may be text, an item may have only one of its ids, and a changed line removes the round-off',
    sent: [
      ...add({}, {}),
      sale(types.ADD_ROUNDING_OFF, { roundoffValue: 0.4 }),
      sale(types.ADD_ITEM_TO_SELECTED_LIST, { item: { itemId: 'belt', qty: 1, serialNo: '2' } }),
    ],
    expected: { items: [{ id: 'shirt' }, { id: 'belt', itemId: 'belt' }], adjustments: 0 },
  },
  {
    name: 'a round-off is removed when the total changes',
    sent: [
      ...add({ unitPrice: 100.4 }),
      sale(types.ADD_ROUNDING_OFF, { roundoffValue: 0.6 }),
      sale(types.ADD_OTHER_CHARGES, { otherCharges: { name: 'Freight', amount: 9.6 } }),
    ],
    expected: { adjustments: 0, billFinalAmount: 110, roundOffValue: [] },
  },
  {
    name: 'a round-off stays while the total does',
    sent: [
      ...add({ unitPrice: 100.4 }),
      sale(types.ADD_ROUNDING_OFF, { roundoffValue: -0.4 }),
      sale(types.ADD_SHIPPING_DETAILS, { shippingAddress: { city: 'Surat' } }),
      // The user has opened the line and confirmed it unchanged.
      ...add({ unitPrice: 100.4, serialNo: 1 }),
    ],
    expected: { adjustments: -0.4, billFinalAmount: 100 },
  },
  {
    name: 'a saved bill that was rounded off returns to all that was billed when a piece too many is taken back',
    sent: [
      sale(types.ADD_VOUCHER_DETAILS, { voucherDetails: { branch } }),
      ...add({ unitPrice: 95.62 }),
      sale(voucher.POPULATE_STORE_WITH_VOUCHER, {
        voucherData: { id: 'v1', billTaxAmount: 4.75, billFinalAmount: 100, adjustments: -0.37 },
      }),
      ...add({ unitPrice: 95.62, qty: 2 }),
      ...add({ unitPrice: 95.62 }),
    ],
    expected: { billTaxAmount: 4.75, billFinalAmount: 100, adjustments: -0.37 },
  },
  {
    name: 'a saved bill that was calculated otherwise by a few paise stays at its amount when an HSN is put right',
    sent: [
      sale(types.ADD_VOUCHER_DETAILS, { voucherDetails: { branch } }),
      ...add({ unitPrice: 95.62 }),
      sale(voucher.POPULATE_STORE_WITH_VOUCHER, {
        voucherData: { id: 'v1', billFinalAmount: 100, adjustments: -0.37 },
      }),
      ...add({ unitPrice: 95.62, hsn: '6205' }),
    ],
    expected: { adjustments: -0.4, billFinalAmount: 100 },
  },
  {
    name: 'a saved bill with IGST because of a misspelt state gets CGST and SGST when the party is chosen again',
    sent: [
      sale(types.ADD_PARTY_DETAILS, { partyDetails: { ...kavya, state: 'Gujrat' } }),
      sale(types.ADD_VOUCHER_DETAILS, { voucherDetails: { branch } }),
      ...add({ unitPrice: 247 }),
      sale(voucher.POPULATE_STORE_WITH_VOUCHER, {
        voucherData: { id: 'v1', billFinalAmount: 259.35, tax: [{ tax: 12.35, igst: 12.35, cgst: 0, sgst: 0 }] },
      }),
      sale(types.ADD_PARTY_DETAILS, { partyDetails: { ...kavya, state: 'Gujarat' } }),
    ],
    expected: { tax: [{ igst: 0, cgst: 6.18, sgst: 6.18 }], billFinalAmount: 259.35, adjustments: -0.01 },
  },
  ...[false, true].map((afterTax) => ({
    name: `a charge ${afterTax ? 'after' : 'before'} tax of the same name changes its amount only`,
    sent: [freight, { ...freight, amount: 150, description: 'Train' }, { ...freight, name: 'Tip' }]
      .map((otherCharges) => sale(types.ADD_OTHER_CHARGES, { otherCharges, afterTax }))
      .concat(sale(types.CLEAR_OTHER_CHARGES, { chargeToRemove: 'Tip', afterTax })),
    expected: { [afterTax ? 'otherChargesAfterTax' : 'otherCharges']: [{ ...freight, amount: 150 }] },
  })),
  {
    name: 'a linked voucher that was changed is seen in the voucher that it is linked to',
    sent: [
      {
        type: 'POPULATE_STORE_WITH_VOUCHER_SCHALLAN',
        payload: { voucherData: { parentVoucher: { vouchersToCombine: [linked] } } },
      },
      { type: 'UPDATE_PARENT_VOUCHER_SCHALLAN', payload: { voucher: { id: 'e1', narration: 'New' } } },
    ],
    expected: { parentVoucher: { vouchersToCombine: [{ _id: 'e1', narration: 'New' }] } },
  },
  {
    name: 'a linked voucher is taken off',
    sent: [sale(types.RESET_LINKED_VOUCHERS, [linked]), sale(types.REMOVE_LINKED_VOUCHER, { id: 'e1' })],
    expected: { vouchersToCombine: [] },
  },
  {
    name: 'a combined voucher is priced and totalled anew',
    sent: [
      {
        type: types.COMBINE_VOUCHER,
        payload: {
          voucherData: { items: [{ ...shirt, qty: '2', unitPrice: 0, unitSellPrice: 50, lineAmount: 0, serialNo: 1 }] },
        },
      },
    ],
    expected: { items: [{ lineAmount: 100 }], billFinalAmount: 100 },
  },
])('$name', ({ sent, expected }) => {
  expect(after(...sent)).toMatchObject(expected);
});

test('actions of other vouchers or without a payload change nothing, clearing actions reset the draft', () => {
  const draft = after(...filled);
  for (const action of [
    { type: 'ADD_PARTY_DETAILS_RECEIPT', payload: { partyDetails: kavya } },
    { type: 'REMOVE_LINKED_VOUCHER_SCHALLAN', payload: { id: 'e1' } },
    { type: 'UPDATE_PARENT_VOUCHER_SALES', payload: { voucher: linked } },
    { type: 'CLEAR_ALL_PURCHASE_VOUCHER_SUMMARY' },
    sale(types.ADD_PARTY_DETAILS),
    sale(types.ADD_VERIFY_BY, verifier),
  ]) {
    expect(purchaseVoucherSummaryReducer(draft, action)).toBe(draft);
  }
  for (const type of [
    'CLEAR_ALL_PURCHASE_VOUCHER_SUMMARY_PCHALLAN',
    'CLEAR_ALL_VOUCHERS_SUMMARY',
    'RESET_VOUCHER_DETAILS',
  ]) {
    expect(purchaseVoucherSummaryReducer(draft, { type })).toEqual(after());
  }
});

const stored = [
  { id: '7', url: 'A', fileType: 'image/png', name: 'a' },
  { url: 'B', fileType: 'image/png', name: 'b' },
];

test.each([
  [{ id: '7', url: 'A' }, ['B']],
  [{ url: 'B' }, ['A']],
  [{ id: '7', url: 'C' }, ['A', 'B']],
])('removing the document %o leaves %o', (documents, urls) => {
  const added = stored.map((one) => sale(document.ADD_DOCUMENT, { documents: one }));
  const draft = after(...added, sale(document.DELETE_DOCUMENT, { documents }));
  expect(draft.documents.map(({ url }) => url)).toEqual(urls);
});
