import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type {
  CreditDebitNoteVoucherDraft,
  JournalVoucherDraft,
  PurchaseSalesVoucherDraft,
  ReceiptPaymentVoucherDraft,
} from '../types';
import { constructEstimationConversionPayload } from './constructEstimationConversionPayload';
import { constructJournalVoucherPayload } from './constructJournalVoucherPayload';
import { constructPayload } from './constructPayload';
import { constructReceiptVoucherPayload, constructTransactionObject } from './constructReceiptVoucherPayload';
import { constructSalesDiscountPayload } from './constructSalesDiscountPayload';
import { mapItem } from './mapItem';
import { mapParty } from './mapParty';

// Drafts with only the fields that a test needs. The payload builders must cope without the others.
const sale = (fields: Partial<PurchaseSalesVoucherDraft> = {}) =>
  ({
    voucherDetails: { branch: { id: 'b1' }, issueDate: '2024-05-02T06:30:00.000Z' },
    party: { id: 'p1' },
    items: [{ id: 7, itemId: 7, qty: 1 }],
    billFinalAmount: 0,
    ...fields,
  }) as PurchaseSalesVoucherDraft;

const note = (fields: Partial<CreditDebitNoteVoucherDraft> = {}) =>
  ({ ...sale(), referenceVoucher: { _id: 'v1', voucherNo: 'SA-1' }, ...fields }) as CreditDebitNoteVoucherDraft;

const receipt = (received: number | string | undefined, billFinalAmount: number, transactionType = 'Cash') =>
  ({
    voucherDetails: { issueDate: '2024-05-02T06:30:00.000Z' },
    transaction: { receivedAmount: received, transactionType },
    billFinalAmount,
  }) as ReceiptPaymentVoucherDraft;

const journal = (debitTotalAmount: unknown, creditTotalAmount: unknown, issueDate = '2024-05-02T06:30:00.000Z') =>
  ({ voucherDetails: { issueDate }, debitTotalAmount, creditTotalAmount }) as JournalVoucherDraft;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024-06-01T10:00:00.000Z') });
});
afterEach(() => {
  vi.useRealTimers();
});

it.each([
  ['a missing sale', () => constructPayload(undefined, 'SALES'), 'Invalid data'],
  ['a sale without a branch', () => constructPayload(sale({ voucherDetails: {} }), 'SALES'), 'Please fill the data.'],
  ['a sale without a party', () => constructPayload(sale({ party: undefined }), 'sales'), 'Please fill the data.'],
  ['a challan without lines', () => constructPayload(sale({ items: [] }), 'PCHALLAN'), 'Please fill the data.'],
  ['a missing note', () => constructPayload(undefined, 'DEBIT_NOTE'), 'Invalid data'],
  [
    'a note on no voucher',
    () => constructPayload(note({ referenceVoucher: undefined, items: [] }), 'CREDIT_NOTE'),
    'Please fill the data.',
  ],
  ['a note without lines', () => constructPayload(note({ items: [] }), 'CREDIT_NOTE'), 'Please add returns of items'],
  ['a conversion of nothing', () => constructEstimationConversionPayload(sale()), 'Please fill the data.'],
  ['discounts that are no list', () => constructSalesDiscountPayload(undefined), 'Invalid data'],
  ['a receipt without an amount', () => constructReceiptVoucherPayload(receipt(undefined, 0)), 'Please fill the data.'],
  ['a receipt without a method', () => constructReceiptVoucherPayload(receipt(1, 1, '')), 'Please fill the data.'],
  [
    'a receipt of a paisa too little',
    () => constructReceiptVoucherPayload(receipt(1499.99, 1500)),
    'Received amount does not match final amount',
  ],
  ['a journal without a date', () => constructJournalVoucherPayload(journal(1, 1, '')), 'Please fill the data.'],
  [
    'a journal that does not balance',
    () => constructJournalVoucherPayload(journal(100, 99.99)),
    'Please make sure debits and credits are equal',
  ],
])('refuses %s', (_, build, message) => {
  expect(build).toThrow(new Error(message));
});

it.each([
  ['of an unpaid bill is the whole bill', 1000.1, 0, 1000.1],
  ['of a part-paid bill is the rest', 1000.1, 33.4, 966.7],
  ['of a bill that became smaller than what was paid is 0', 20, 33.4, 0],
])('the due amount %s', (_, billFinalAmount, paidAmount, dueAmount) => {
  expect(constructPayload(sale({ billFinalAmount, paidAmount }), 'SALES')).toMatchObject({ dueAmount });
});

it('sends empty values for a missing discount, account and charges', () => {
  expect(constructPayload(sale({ internalNotes: 'Fragile' }), 'SALES')).toMatchObject({
    additionalDiscount: { unit: '%', value: 0 },
    refAccountId: '',
    refPath: '',
    refAccountName: '',
    refAccountGroup: '',
    salesDiscounts: [],
    documents: [],
    internalNotes: ['Fragile'],
  });
});

describe('the account of a note', () => {
  const picked = { id: 'a2', path: 'p2', name: 'Returns', accountGroupName: 'g2' };
  const details = { ...sale().voucherDetails, accountType: picked };

  it.each([
    ['new', {}, { refAccountId: 'a2', refPath: 'p2', refAccountName: 'Returns', refAccountGroup: 'g2' }],
    [
      'saved',
      { refAccountId: 'a1', refPath: 'p1', refAccountName: 'Sales', refAccountGroup: 'g1' },
      { refAccountId: 'a1', refPath: 'p1', refAccountName: 'Sales', refAccountGroup: 'g1' },
    ],
    [
      'saved, with another account and invoice picked since',
      { refAccountId: '', refPath: '', refAccountName: '', refAccountGroup: '', refVoucherId: '' },
      { refAccountId: 'a2', refAccountName: 'Returns', refVoucherId: 'v1' },
    ],
  ])('%s', (_, saved, expected) => {
    expect(constructPayload(note({ voucherDetails: details, ...saved }), 'CREDIT_NOTE')).toMatchObject(expected);
  });

  it('is sent without a name if a loaded note has only its type in that place', () => {
    const accountType = { id: 'a1', name: 'credit_note' };
    const draft = note({ voucherDetails: { ...details, accountType }, refAccountId: 'a1', type: 'credit_note' });
    expect(constructPayload(draft, 'CREDIT_NOTE')).toMatchObject({ refAccountId: 'a1', refAccountName: '' });
  });
});

it('converts estimations into the bill as the user has composed and dated it', () => {
  const draft = sale({ vouchersToCombine: [{ _id: 'e1' }, { _id: 'e2' }] as never, billFinalAmount: 119.9 });
  expect(constructEstimationConversionPayload(draft)).toMatchObject({
    voucherIds: ['e1', 'e2'],
    issueDate: draft.voucherDetails.issueDate,
    billFinalAmount: 119.9,
  });
  expect(() => constructEstimationConversionPayload(sale())).toThrow('Please fill the data.');
});

it.each([
  ['1500', 1500, '1500.00', 1500],
  [0, 0, '0.00', 0],
  [0.1 + 0.2, 0.3, '0.30', 0.3],
  [0.3, 0.1 + 0.2, '0.30', 0.3],
])('sends a receipt of %s against particulars of %s', (received, total, billFinalAmount, receivedAmount) => {
  expect(constructReceiptVoucherPayload(receipt(received, total))).toMatchObject({
    billFinalAmount,
    paidAmount: billFinalAmount,
    iBranchId: '',
    transaction: { receivedAmount, date: '2024-06-01T10:00:00.000Z', transactionRefNo: '', receivedFrom: '' },
  });
});

it('sends only those fields of a settlement that the backend stores', () => {
  const settlement = {
    amount: 5,
    refVoucherType: 'sales',
    refVoucherId: 'v1',
    voucherNo: 'SA-1',
    date: '2024-05-01T06:30:00.000Z',
    refAccountId: 'a5',
    isDebit: true,
  };
  const loaded = { ...settlement, dueAmount: 7, transactions: [] };
  const { voucherList } = constructReceiptVoucherPayload({ ...receipt(5, 5), voucherList: [loaded] });
  expect(voucherList).toEqual([settlement]);
});

it.each([
  ['100', 100, 100],
  [100.1 + 200.2, 300.3, 300.3],
])('accepts a journal with debits of %s and credits of %s as balanced', (debits, credits, total) => {
  const payload = constructJournalVoucherPayload({
    ...journal(debits, credits),
    accountList: [{ key: '_0_', name: 'Machines', creditAmount: '250', debitAmount: 0 }],
  });
  expect(payload).toMatchObject({ debitTotalAmount: total, creditTotalAmount: total });
  expect(payload.accountList).toEqual([
    {
      refAccountId: '',
      accountGroupName: '',
      name: 'Machines',
      refPath: '',
      description: '',
      creditAmount: 250,
      debitAmount: 0,
      amount: 0,
    },
  ]);
});

it('finds the key of a payment method by its text, unless the transaction has one', () => {
  const methods = [
    { key: 'cash-deposit', value: 'Cash' },
    { key: 'cheque', value: 'Cheque' },
  ];
  const keyOf = (transaction: object, list = methods) => constructTransactionObject(transaction, list)?.key;
  expect(keyOf({ transactionType: 'Cheque' })).toBe('cheque');
  expect(keyOf({ transactionType: 'Cheque', key: 'cash-deposit' })).toBe('cash-deposit');
  expect(keyOf({ transactionType: 'Barter' })).toBe('');
  expect(constructTransactionObject(undefined, methods)).toBeUndefined();
});

it('sends a party with the id and GST registration of its record, and only fields that vouchers store', () => {
  const saved = { refId: 'p2', gstPartyType: 'composite' };
  expect(mapParty(saved)).toStrictEqual(saved);
  expect(mapParty({ ...saved, id: 'p1', name: 'A', code: 'K1', gstBusinessType: 'regular' })).toStrictEqual({
    refId: 'p1',
    name: 'A',
    accountName: 'A',
    gstPartyType: 'regular',
  });
  const former = { ...saved, gstin: '27AAPFU0939F1ZV', gstBusinessType: 'unregistered' };
  expect([mapParty({ ...former, gstBusinessType: 'composite' })?.gstin, mapParty(former)?.gstin]).toEqual([
    former.gstin,
    '',
  ]);
});

it.each([
  [{ taxPercenatge: 12 }, { taxPercentage: 12 }],
  [{ taxPercentage: 0, taxPercenatge: 12 }, { taxPercentage: 0 }],
  [
    { name: 'Shirt', skuBarcode: 'SH', itemGroupName: 'Shirts' },
    { itemName: 'Shirt', itemSkuBarCode: 'SH' },
  ],
])('sends the line %j as %j', (line, expected) => {
  const always = { itemId: 7, qty: 1, numericSkuBarcode: null, description: '' };
  expect(mapItem({ id: 7, qty: 1, ...line })).toStrictEqual({ ...always, ...expected });
});
