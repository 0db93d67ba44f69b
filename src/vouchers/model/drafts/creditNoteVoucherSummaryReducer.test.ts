import { expect, test } from 'vitest';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { creditNoteVoucherSummaryReducer } from './creditNoteVoucherSummaryReducer';
import { debitNoteVoucherSummaryReducer } from './debitNoteVoucherSummaryReducer';
import type { CreditDebitNoteVoucherDraft } from '../types';

type Draft = CreditDebitNoteVoucherDraft;
type Note = 'CREDIT_NOTE' | 'DEBIT_NOTE';

const { addCreditDebitNoteVoucherSummary: types, voucher } = ActionTypes;

const action = (constant: string, payload?: unknown, note: Note = 'CREDIT_NOTE') => ({
  type: typeForVoucher(constant, note),
  payload,
});

const after = (...sent: { type: string; payload?: unknown }[]): Draft =>
  sent.reduce(creditNoteVoucherSummaryReducer, creditNoteVoucherSummaryReducer(undefined, { type: 'start' }));

const branch = { id: 'b1', name: 'Surat', state: 'Gujarat', gstBusinessType: 'regular' };
const party = { refId: 'p1', name: 'Kavya Stores', state: 'Kerala', gstPartyType: 'unregistered' };
const reference = { id: 'v1', voucherNo: 'SA-1', party };
const shirt = { itemId: 'shirt', hsn: '6109', taxPercentage: 5, unit: 'pcs', unitPrice: 100, qty: 1 };

const details = (fields: object = {}, note?: Note) =>
  action(types.ADD_VOUCHER_DETAILS, { voucherDetails: { branch, ...fields } }, note);
const choose = (note?: Note) => action(types.ADD_REFERENCE_VOUCHER, { voucherDetails: reference }, note);
const giveBack = (fields: object) => action(types.ADD_ITEM_TO_RETURNS_LIST, { item: { ...shirt, ...fields } });
const open = (voucherData: object) => action(voucher.POPULATE_STORE_WITH_VOUCHER, { voucherData });

test.each([
  {
    name: 'until its bill has loaded, a credit note has the GST registration of its branch',
    sent: [details(), choose()],
    gstBusinessType: 'regular',
  },
  {
    name: 'a credit note follows its branch even if that is chosen last',
    sent: [choose(), details()],
    gstBusinessType: 'regular',
  },
  {
    name: 'until its bill has loaded, a debit note has the GST registration of its supplier',
    sent: [details({}, 'DEBIT_NOTE'), choose('DEBIT_NOTE')],
    gstBusinessType: 'unregistered',
  },
  {
    name: 'a debit note ignores the GST registration of its branch',
    sent: [choose('DEBIT_NOTE'), details({}, 'DEBIT_NOTE')],
    gstBusinessType: 'unregistered',
  },
])('$name', ({ sent, gstBusinessType }) => {
  expect(after(...sent)).toMatchObject({ gstBusinessType, party: { id: 'p1', refId: 'p1' } });
});

test('returned lines are taxed and totalled, and removed when another bill is chosen', () => {
  const itemList = [{ ...shirt, id: 'row-1' }, shirt];
  const billed = { type: 'sales', branch, billTaxAmount: 10, billFinalAmount: 210 };
  const voucherOfLines = { ...reference, ...billed, itemList, salesDiscounts: undefined };
  const read = action(types.GET_ITEMS_FOR_REFERENCE_VOUCHER, { voucher: voucherOfLines });
  const note = after(details(), choose(), read, giveBack({ indexNo: 1 }));
  expect(note).toMatchObject({
    referenceVoucher: {
      items: [
        { id: 'shirt', indexNo: 1 },
        { id: 'shirt', indexNo: 2 },
      ],
    },
    items: [{ serialNo: 1, lineAmount: 100, taxAmount: 5 }],
    billFinalAmount: 105,
    billAmountBeforeTax: 100,
    tax: [{ hsn: '6109', igst: 5, cgst: 0 }],
  });
  expect(creditNoteVoucherSummaryReducer(note, choose())).toMatchObject({ items: [], billFinalAmount: 0, tax: [] });
});

test.each([
  {
    name: 'a line of the voucher is returned once',
    sent: [giveBack({ indexNo: 1 }), giveBack({ indexNo: 2 }), giveBack({ indexNo: 1, qty: 3 })],
    items: [
      { indexNo: 1, qty: 3, serialNo: 1 },
      { indexNo: 2, qty: 1, serialNo: 2 },
    ],
  },
  {
    name: 'lines without an `indexNo` are identified by their `serialNo`',
    sent: [
      open({ items: [1, 2, 3].map((serialNo) => ({ ...shirt, serialNo, indexNo: null })) }),
      giveBack({ serialNo: 2, indexNo: null, qty: 3 }),
    ],
    items: [{ qty: 1 }, { qty: 3 }, { qty: 1 }],
  },
  {
    name: 'the others are numbered anew when a line goes',
    sent: [
      ...[1, 2, 3].map((indexNo) => giveBack({ indexNo })),
      action(types.REMOVE_ITEM_FROM_RETURNS_LIST, { itemId: 'shirt', serialNo: 2 }),
    ],
    items: [
      { indexNo: 1, serialNo: 1 },
      { indexNo: 3, serialNo: 2 },
    ],
  },
])('$name', ({ sent, items }) => {
  const note = after(...sent);
  expect(note).toMatchObject({ items, lineAmountSum: 100 * note.lineItemQtySum });
  expect(note.items).toHaveLength(items.length);
});

const account = { refAccountId: 'a1', refPath: 'sales', refAccountName: 'Sales', refAccountGroup: 'Income' };
const saved = { ...account, refVoucherId: 'v9' };
const noAccount = { refAccountId: '', refPath: '', refAccountName: '', refAccountGroup: '' };

test.each([
  { name: 'the same account keeps', sent: details({ accountType: { id: 'a1', name: 'credit_note' } }), kept: saved },
  { name: 'another account drops', sent: details({ accountType: { id: 'a2' } }), kept: { ...saved, ...noAccount } },
  { name: 'another voucher drops', sent: choose(), kept: { ...account, refVoucherId: '' } },
])('$name the references stored in a saved note', ({ sent, kept }) => {
  expect(after(open(saved), sent)).toMatchObject(kept);
});

test('debit notes are composed in the same slice, and their own stays empty', () => {
  const sent = details({}, 'DEBIT_NOTE');
  expect(after(sent).voucherDetails.branch).toEqual(branch);
  expect(debitNoteVoucherSummaryReducer(debitNoteVoucherSummaryReducer())).toEqual({});
  expect(after(sent, { type: 'CLEAR_ALL_VOUCHER_SUMMARY_DEBIT_NOTE' })).toEqual(after());
});
