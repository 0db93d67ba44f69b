import { describe, expect, it } from 'vitest';
import type { Branch } from '@/company/types';
import { fillStateWithVoucherResponse } from '../drafts/fillStateWithVoucherResponse';
import { getGSTBusinessTypeForVoucher } from '../gstBusinessType';
import type {
  CreditDebitNoteVoucherDraft,
  JournalVoucherDraft,
  PurchaseSalesVoucherDraft,
  ReceiptPaymentVoucherDraft,
  ServerVoucher,
} from '../types';
import { mapAccountListToStore } from './mapAccountListToStore';
import { applySerialNo, mapItemsToStore } from './mapItemsToStore';
import { mapPartyToStore } from './mapPartyToStore';
import { mapPDFToStore } from './mapPDFToStore';
import { mapVoucherDetailsWithVoucherList } from './mapVoucherDetailsWithVoucherList';
import { mapVoucherResponse } from './mapVoucherResponse';
import { getBranchDataFromVoucher } from './voucherDetails';

const voucher = (type: string, fields: Partial<ServerVoucher> = {}): ServerVoucher => ({
  id: 'v1',
  _id: 'v1',
  type,
  voucherNo: 'XX-1',
  ...fields,
});

const open = <Draft>(fields: ServerVoucher, more = {}) =>
  mapVoucherResponse({ voucherResponse: fields, voucherType: fields.type, ...more }) as Partial<Draft>;

it.each([
  ['SALES', 'composite'],
  ['schallan', 'composite'],
  ['SESTIMATION', 'composite'],
  ['credit_note', 'composite'],
  ['PURCHASE', 'regular'],
  ['pchallan', 'regular'],
  ['PESTIMATION', 'regular'],
  ['debit_note', 'regular'],
  ['', ''],
])('the GST of type "%s" follows the registration "%s"', (voucherType, expected) => {
  const branch = { id: 'b1', name: '', state: '', gstBusinessType: 'composite' };
  const party = { gstPartyType: 'regular' };
  expect(getGSTBusinessTypeForVoucher({ voucherType, voucherDetails: { branch }, party })).toBe(expected);
  expect(getGSTBusinessTypeForVoucher({ voucherType })).toBe('');
});

it('keeps the defaults of a draft for fields that the reply lacks', () => {
  const defaults = { couponDiscount: { unit: '%', value: 0 }, otherCharges: [], documents: [], narration: '' };
  const draft = fillStateWithVoucherResponse<object>(defaults, open(voucher('sales')));
  expect(draft).toMatchObject(defaults);
});

it('offers the same round-offs for a saved bill as before it was rounded off', () => {
  const { roundOffValue } = open<PurchaseSalesVoucherDraft>(
    voucher('sales', { billFinalAmount: 262, adjustments: -0.82 }),
  );
  expect(roundOffValue?.map(({ outputValue }) => outputValue)).toEqual([262.82, 262, 263]);
});

describe('the party of a saved voucher', () => {
  const party = { refId: 'p1', name: 'Kavya Stores', gstPartyType: 'regular' };
  const salesDiscounts = [{ itemgroupId: 'g1', discountValue: 5, discountUnit: '%', useWholesalePrice: true }];
  const balanceResp = { currentBalance: -250.5 };
  const saved = voucher('purchase', { party, salesDiscounts });

  it('is the one that was billed, with its current discounts, shipping addresses and balance', () => {
    const today = { salesDiscounts: [], shipping: [{ city: 'Kochi' }], code: 'K1' };
    const moved = { name: 'Kavya & Co', state: 'Kerala', gstin: '32AAPFU0939F1ZV', gstBusinessType: 'composite' };
    const presentParty = { id: 'p1', ...today, ...moved };
    // The party had no GSTIN when it was billed.
    const billed = { ...party, address: '12 MG Road', state: 'Maharashtra' };
    const draft = open<PurchaseSalesVoucherDraft>({ ...saved, party: billed }, { presentParty, balanceResp });
    const { refId: id, ...kept } = billed;
    const expected = { ...today, ...kept, id, gstBusinessType: 'regular', ...balanceResp, balanceResp };
    expect(draft.party).toStrictEqual(expected);
    expect(draft.gstBusinessType).toBe('regular');
  });

  it('is taken from the voucher, with its discounts, if its record could not be loaded', () => {
    const draft = open<PurchaseSalesVoucherDraft>(saved);
    expect(draft.party).toStrictEqual({ ...party, id: 'p1', salesDiscounts, gstBusinessType: 'regular' });
    expect(draft.gstBusinessType).toBe('regular');
  });

  it('has the fields of a party record in a receipt', () => {
    expect(mapPartyToStore({ data: party, balanceResp })).toStrictEqual({
      ...party,
      id: 'p1',
      gstBusinessType: 'regular',
      address: '',
      city: '',
      state: '',
      pincode: '',
      gstin: '',
      currentBalance: -250.5,
    });
    expect(mapPartyToStore({ data: undefined })).toBeUndefined();
  });
});

it('takes the branch as it was when the voucher was written, or what the voucher stores about a closed one', () => {
  const selectedBranch = { id: 'b1', name: 'Pune', state: 'Goa', gstBusinessType: 'composite' } as Branch;
  const billed = { selectedBranch, branch: { state: 'Maharashtra' }, branchGSTBusinessType: 'regular' };
  expect(getBranchDataFromVoucher(voucher('sales', billed))).toEqual({
    ...selectedBranch,
    state: 'Maharashtra',
    gstBusinessType: 'regular',
  });

  const gone = { iBranchId: 'b2', branch: { state: 'Goa' }, party: { gstPartyType: 'composite' } };
  const fallback = { id: 'b2', name: '', state: 'Goa', gstBusinessType: 'composite' };
  expect(getBranchDataFromVoucher(voucher('sales', gone))).toEqual(fallback);
  expect(open<ReceiptPaymentVoucherDraft>(voucher('receipt', gone)).voucherDetails?.branch).toEqual(fallback);
  expect(open<JournalVoucherDraft>(voucher('journal', gone)).voucherDetails?.branch).toMatchObject({ id: 'b2' });
});

it('fills in what a line lacks from its stock item and overrides nothing', () => {
  const items = [
    { id: 3, name: 'Other', unit: 'gro' },
    { id: 7, name: 'Shirt, new name', unit: 'doz', unitPurchasePrice: 80 },
  ];
  const line = { id: 3, itemId: 7, itemName: 'Shirt', itemSkuBarCode: 'SH-7', qty: '2', unit: 'pcs', taxPercenatge: 5 };
  expect(mapItemsToStore([line], items)).toEqual([
    { ...line, id: 7, name: 'Shirt', skuBarcode: 'SH-7', taxPercentage: 5, unitPurchasePrice: 80 },
  ]);
  expect(mapItemsToStore(undefined)).toEqual([]);
});

it('renumbers lines without changing the given ones', () => {
  const lines = Object.freeze([{ serialNo: 4 }, { serialNo: 9 }, { serialNo: 2 }].map(Object.freeze)) as object[];
  expect(applySerialNo(lines)).toEqual([{ serialNo: 1 }, { serialNo: 2 }, { serialNo: 3 }]);
});

describe('a saved note', () => {
  const note = voucher('debit_note', {
    refVoucher: { items: [{ itemId: 7, qty: 1 }], billFinalAmount: 900 },
    branchGSTBusinessType: 'composite',
    refAccountId: 'a1',
    voucherRefNo: 'PU-1',
    billFinalAmount: 50,
    party: { refId: 'p1', gstPartyType: 'regular' },
  });
  const draft = open<CreditDebitNoteVoucherDraft>(note);

  it('follows the GST registration of its supplier', () => {
    expect(draft.gstBusinessType).toBe('regular');
  });

  it('has its reference voucher and account in the form that its screen reads', () => {
    expect(draft.voucherDetails?.accountType).toEqual({ id: 'a1', name: 'debit_note' });
    const { voucherDetails } = open<CreditDebitNoteVoucherDraft>({ ...note, refAccountName: 'Imports' });
    expect(voucherDetails?.accountType).toEqual({ id: 'a1', name: 'Imports' });
    expect(draft.referenceVoucher).toMatchObject({ voucherNo: 'PU-1', ...note.refVoucher });
  });
});

describe('a saved receipt', () => {
  const recorded = (refVoucherId: string, refAccountId = 'a1') => ({
    amount: 10,
    refVoucherType: 'sales',
    refVoucherId,
    voucherNo: 'SA-1',
    date: '2024-05-01T06:30:00.000Z',
    refAccountId,
    isDebit: true,
  });

  it('has its particulars restored from its ledger lines', () => {
    const line = { name: 'Kavya', refAccountId: 'a1', refPath: 'debtors', amount: 20 };
    const account = { id: 'a1', name: 'Kavya', accountGroupName: 'Kavya', path: 'debtors' };
    const { onAccount, againstVoucher } = mapAccountListToStore({
      data: [
        { ...line, adjustmentMethod: 'onAccount' },
        { ...line, adjustmentMethod: 'Against Voucher' },
        { ...line, adjustmentMethod: 'other' },
      ],
      voucherList: [recorded('v1'), recorded('v2', 'a2'), recorded('v3')],
    });
    expect(onAccount).toEqual([{ paymentMethod: 'onAccount', account, amountPaid: 20 }]);
    expect(againstVoucher).toEqual([{ account, amount: 20, voucherList: [recorded('v1'), recorded('v3')] }]);
  });

  it.each([
    [{ paymentMethod: 'Cheque', transaction: { transactionType: 'Cash' } }, 'Cheque'],
    [{ transaction: { transactionType: 'Cash' } }, 'Cash'],
  ])('with %j is paid by %s', (fields, expected) => {
    expect(open<ReceiptPaymentVoucherDraft>(voucher('receipt', fields)).paymentMethod).toBe(expected);
  });

  it('gets the details of each settled voucher that were loaded', () => {
    const leg = { refAccountId: 'a1', refAccountName: 'Kavya', debitAmount: 0, creditAmount: 0 };
    const fetched = voucher('sales', { dueAmount: 4, transactions: [leg, { ...leg, debitAmount: 99 }], amount: 0 });
    const [known, unknown] = mapVoucherDetailsWithVoucherList({
      voucherList: [recorded('v1'), recorded('v2')],
      voucherDetailList: [fetched],
    });
    expect(known).toMatchObject({ ...recorded('v1'), id: 'v1', dueAmount: 4, debit: 99, credit: 0 });
    expect(unknown).toEqual(recorded('v2'));
  });
});

it('gives the lines of a journal keys by their position', () => {
  const { accountList } = open<JournalVoucherDraft>(voucher('journal', { accountList: [{}, {}, {}] }));
  expect(accountList?.map(({ key }) => key)).toEqual(['_0_', '_1_', '_2_']);
});

it('names a printable document only when the reply has one', () => {
  const response = 'https://files.example/v1.pdf';
  expect(mapPDFToStore({ response, meta: { name: 'SA-1' } })).toEqual({ pdfUrl: response, name: 'SA-1', type: '' });
  expect(mapPDFToStore({ response })).toBeUndefined();
});
