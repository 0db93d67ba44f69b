import { AxiosError } from 'axios';
import { pick, sumBy } from 'es-toolkit';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { ActionTypes } from '@/services/ActionTypes';
import { companyAuthFetch, companyAuthFetchStagging } from '@/services/http';
import { openDraft } from '@/vouchers/model/drafts/openDrafts';
import { addPurchaseSalesVoucherActions as bills } from '@/vouchers/model/drafts/purchaseSalesVoucherActions';
import { setDefaultVoucherDetails } from '@/vouchers/model/drafts/setDefaultVoucherDetails';
import type { PurchaseSalesVoucherKey, VoucherTypeKey } from '@/vouchers/model/voucherConfigurator';
import { addCreditNoteVoucherActions as returns } from '@/vouchers/settlement/notes/addCreditNoteVoucherActions';
import { addReceiptVoucherActions as receipts } from '@/vouchers/settlement/receipts/addReceiptVoucherActions';
import { storeParticular } from '@/vouchers/settlement/receipts/particulars';
import { receiptActions } from '@/vouchers/settlement/receipts/receiptActions';

import { type Reply, startBackend } from '../testing';
import { openApp } from './openApp';

type App = Awaited<ReturnType<typeof openApp>>;
type Voucher = Reply['body'];

const backend = startBackend();
beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  await backend.server.listen({ port: 0, host: '127.0.0.1' });
});
afterAll(backend.stop);

const {
  addReceiptPaymentVoucherSummary: money,
  addCreditDebitNoteVoucherSummary: notes,
  journalVoucher: journals,
} = ActionTypes;

const figures = [
  'billFinalAmount',
  'billItemsPrice',
  'billDiscountAmount',
  'billTaxAmount',
  'adjustments',
  'lineAmountSum',
  'lineItemQtySum',
  'tax',
];
const figuresOf = (voucher: object) => pick(voucher as Voucher, figures);

const corrected = { narration: 'Corrected', savedWith: expect.any(String) };

/** Checks that correcting the narration of a saved voucher changes nothing else. */
const expectToSurviveAnEdit = async (app: App, voucherType: VoucherTypeKey, saved: Voucher) => {
  await app.open(voucherType, saved);
  app.edit(voucherType, money.UPDATE_NARRATION, 'Corrected');
  expect(await app.save(voucherType, saved.id)).toEqual({ ...saved, ...corrected });
};

const expectBalancedBooks = async ({ company }: App) => {
  const { body: accounts } = await company('GET', '~/accounts');
  const [debits, credits] = ['debitAmount', 'creditAmount'].map((side) =>
    sumBy(accounts, (account: Voucher) => account[side]),
  );
  expect(debits).toBeGreaterThan(0);
  expect(debits).toBeCloseTo(credits, 2);
};

const composeBill = async (app: App, voucherType: PurchaseSalesVoucherKey, partyDetails: Voucher) => {
  await app.begin(voucherType);
  app.dispatch(bills.addPartyDetails({ partyDetails, voucherType }));
  const line = { ...app.item, hsn: '6205', taxPercentage: 5, discountValue: '7.5', discountUnit: '%' };
  for (const item of [
    { ...line, serialNo: 1, qty: '3', unitPrice: '99.99' },
    { ...line, serialNo: 2, qty: '7', unitPrice: 33.33, hsn: '8471', taxPercentage: 18, discountValue: 0 },
  ]) {
    app.dispatch(bills.addItemToSelectedList({ item, voucherType }));
  }
};

/** Lets the next POST reach the backend, but loses the reply. */
const loseAnswer = (client: typeof companyAuthFetch) => {
  const { post } = client;
  vi.spyOn(client, 'post').mockImplementationOnce(async (...request) => {
    await post(...request);
    throw new AxiosError('Network Error', 'ERR_NETWORK');
  });
};

test.each(['SALES', 'PURCHASE', 'SCHALLAN', 'PCHALLAN', 'SESTIMATION', 'PESTIMATION'] as const)(
  'a %s has the same figures on the phone and in the books, also after it was edited',
  async (voucherType) => {
    const app = await openApp(backend);
    const { dispatch } = app;
    const draft = () => app.getState().purchaseVoucherSummary;
    await composeBill(app, voucherType, app.parties[0]);
    const { id: refAccountId, name } = app.accounts.freight;
    const otherCharges = { name, refAccountId, amount: '45.50', description: '', creditAmount: 0, debitAmount: 0 };
    dispatch(bills.addAdditionalDiscount({ discountDetails: { unit: '%', value: 2.5 }, voucherType }));
    dispatch(bills.addOtherCharges({ otherCharges, isAfterTax: false, voucherType }));
    dispatch(bills.addOtherCharges({ otherCharges, isAfterTax: true, voucherType }));
    dispatch(bills.addRoundingoff({ roundoffValue: draft().roundOffValue![1].offset, voucherType }));
    dispatch(bills.addInternalNotes({ notes: 'Call first', voucherType }));
    dispatch(bills.sendReceipt({ send: true, voucherType }));

    const composed = draft();
    expect(composed).toMatchObject({ billTaxAmount: 59.44, adjustments: -0.45, billFinalAmount: 648 });
    const saved = await app.save(voucherType);
    expect(figuresOf(saved)).toEqual(figuresOf(composed));
    expect(saved.debit + saved.credit).toBe(composed.billFinalAmount);
    await expectToSurviveAnEdit(app, voucherType, saved);

    await app.open(voucherType, saved);
    expect(figuresOf(draft())).toEqual(figuresOf(composed));
    dispatch(bills.updateQuantityForSelectedItem({ serialNo: 2, newQty: '8', voucherType }));
    expect(draft().billFinalAmount).toBeGreaterThan(composed.billFinalAmount);
    expect(figuresOf(await app.save(voucherType, saved.id))).toEqual(figuresOf(draft()));
  },
);

test.each([
  { estimation: 'SESTIMATION', bill: 'SALES', total: 842.27, payment: 'RECEIPT', returned: 'CREDIT_NOTE', owes: 1 },
  { estimation: 'PESTIMATION', bill: 'PURCHASE', total: 873.03, payment: 'PAYMENT', returned: 'DEBIT_NOTE', owes: -1 },
] as const)(
  'two of $estimation become one of $bill, settled in part by a $payment and in part by a $returned',
  async ({ estimation, bill, total, payment, returned, owes }) => {
    const app = await openApp(backend);
    const { company, edit, getState } = app;
    const [party] = app.parties;
    const { refAccountId } = party;

    const estimate = async (discountDetails: { unit: string; value: number }, freight: number, lines: number) => {
      await composeBill(app, estimation, party);
      const otherCharges = { name: 'Freight', refAccountId: app.accounts.freight.id, amount: freight };
      app.dispatch(bills.addOtherCharges({ otherCharges, isAfterTax: false, voucherType: estimation }));
      if (lines === 1) app.dispatch(bills.removeItemFromSelectedList({ serialNo: 2, voucherType: estimation }));
      app.dispatch(bills.addAdditionalDiscount({ discountDetails, voucherType: estimation }));
      const [, down] = getState().purchaseVoucherSummary.roundOffValue!;
      app.dispatch(bills.addRoundingoff({ roundoffValue: down.offset, voucherType: estimation }));
      return app.save(estimation);
    };
    const vouchersToCombine = [
      await estimate({ unit: '%', value: 10 }, 0, 2),
      await estimate({ unit: 'Rs', value: 25 }, 90, 1),
    ];
    const merge = { vouchersToCombine, voucherBranch: app.branch.id, companyBranches: [app.branch] };
    await app.done((onSuccess, onFailure) => bills.mergeEstimation({ ...merge, onSuccess, onFailure }));
    const ids = encodeURIComponent(JSON.stringify(vouchersToCombine.map(({ id }) => id)));
    const merged = await company('GET', `~/i-branches/${app.branch.id}/vouchers/merge-estimation?ids=${ids}`);
    expect(merged.body.hasNewGstRate).toBe(bill === 'SALES');
    const voucherData = getState().purchaseVoucherSummary;
    await app.done((onSuccess, onFailure) =>
      bills.convertEstimateNChallanVoucher({ voucherData, onSuccess, onFailure }),
    );
    const invoice = await app.newest(bill);
    // The estimations were rounded off, and their freight was taxed at the rates of their own goods. The invoice is not
    // rounded off, and its freight is taxed at the rates of all goods together. One line was quoted with 18 % GST, but
    // its item group has 5 % now, which counts only for a sale.
    expect(voucherData.quoted).toBe(509 + 359);
    expect(invoice).toMatchObject({ billFinalAmount: total, adjustments: 0, dueAmount: total, tax: voucherData.tax });

    const settle = (amount: number, [row]: Voucher[]) => {
      const account = { id: refAccountId, name: party.name, path: party.refPath };
      const againstVoucher = [{ account, amount, voucherList: [{ ...row, amount }] }];
      const transactionDetails = { receivedAmount: amount, transactionType: 'Cash' };
      edit(payment, money.ADD_ACCOUNT_LIST, { refAccountId, adjustmentMethod: 'againstVoucher', amount });
      edit(payment, money.ADD_AGAINST_VOUCHER, { againstVoucher });
      edit(payment, money.ADD_VOUCHER_LIST, [{ ...row, refVoucherId: row.id, refAccountId, amount }]);
      edit(payment, money.ADD_TRANSACTION_DETAILS, { transactionDetails });
    };
    await app.begin(payment);
    const open = await company('GET', `~/vouchers/accounts/${refAccountId}/against-vouchers/page/1`);
    settle(100.1, open.body.data.statement);
    const paid = await app.save(payment);
    await expectToSurviveAnEdit(app, payment, paid);
    await app.open(payment, paid);
    const draft = payment === 'RECEIPT' ? getState().receiptVoucherSummary : getState().paymentsVoucherSummary;
    settle(200.2, draft.AgainstVoucher[0].voucherList);
    await app.save(payment, paid.id);
    expect((await app.read(invoice.id)).dueAmount).toBeCloseTo(total - 200.2, 2);

    await app.begin(returned);
    edit(returned, notes.ADD_REFERENCE_VOUCHER, { voucherDetails: invoice });
    edit(returned, notes.GET_ITEMS_FOR_REFERENCE_VOUCHER, { voucher: invoice });
    const [first] = getState().creditNoteVoucherSummary.referenceVoucher!.items!;
    edit(returned, notes.ADD_ITEM_TO_RETURNS_LIST, { item: { ...first, qty: '1' } });
    const composed = getState().creditNoteVoucherSummary;
    const note = await app.save(returned);
    expect(figuresOf(note)).toEqual(figuresOf(composed));
    await expectToSurviveAnEdit(app, returned, note);
    expect(getState().creditNoteVoucherSummary.billLineAmountSum).toBe(composed.billLineAmountSum);

    const { currentBalance } = (await company('GET', `~/businesses/${party.id}/current-balance`)).body;
    expect(currentBalance).toBeCloseTo(owes * (total - 200.2 - composed.billFinalAmount), 2);
    await expectBalancedBooks(app);
  },
);

test('an estimation that is removed from a combined sale takes only its own lines and charges with it', async () => {
  const app = await openApp(backend);
  const { dispatch, getState } = app;
  const draft = () => getState().purchaseVoucherSummary;
  const voucherType = 'SALES';
  const charge = (name: string, amount: number, type: PurchaseSalesVoucherKey) => {
    const { id: refAccountId } = app.accounts.freight;
    const otherCharges = { name, refAccountId, amount, description: '', creditAmount: 0, debitAmount: 0 };
    dispatch(bills.addOtherCharges({ otherCharges, isAfterTax: false, voucherType: type }));
  };
  const estimate = async (freight: number) => {
    await composeBill(app, 'SESTIMATION', app.parties[0]);
    charge('Freight', freight, 'SESTIMATION');
    return app.save('SESTIMATION');
  };
  const estimations = [await estimate(20), await estimate(50), await estimate(100)];
  const merge = (vouchersToCombine: Voucher[]) =>
    app.done((onSuccess, onFailure) => {
      const branches = { voucherBranch: app.branch.id, companyBranches: [app.branch] };
      return bills.mergeEstimation({ vouchersToCombine, ...branches, onSuccess, onFailure });
    });

  await merge(estimations);
  charge('Packing', 7.5, voucherType);
  dispatch(bills.addAdditionalDiscount({ discountDetails: { unit: '%', value: 2.5 }, voucherType }));
  dispatch(bills.addNarration({ narration: 'For the fair', voucherType }));
  dispatch(bills.addInternalNotes({ notes: 'Call first', voucherType }));
  dispatch(bills.addVerifyBy({ verify: { name: 'Asha', refId: 'u1' }, voucherType }));
  dispatch(bills.sendReceipt({ send: true, voucherType }));
  const entered = draft();
  dispatch(bills.removeLinkedVoucher({ id: estimations[0].id, voucherType }));
  await merge(draft().vouchersToCombine);

  const kept = ['narration', 'internalNotes', 'verifiedBy', 'sendReceipt', 'additionalDiscount'];
  expect(pick(draft() as Voucher, kept)).toEqual(pick(entered as Voucher, kept));
  expect(draft().items).toHaveLength(4);
  expect(draft().otherCharges).toMatchObject([
    { name: 'Freight', amount: 150 },
    { name: 'Packing', amount: 7.5 },
  ]);

  const voucherData = draft();
  await app.done((onSuccess, onFailure) => bills.convertEstimateNChallanVoucher({ voucherData, onSuccess, onFailure }));
  const invoice = await app.newest(voucherType);
  const sent = [...figures, 'couponDiscount', 'discountBreakup', 'otherChargesTotal', 'otherChargesAfterTaxTotal'];
  expect(pick(invoice, sent)).toEqual(pick(voucherData as Voucher, sent));
  expect(invoice).toMatchObject({ notifyParty: true, verifiedBy: [{ name: 'Asha' }], narration: 'For the fair' });
  await expectToSurviveAnEdit(app, voucherType, invoice);
});

test('a bill keeps the party details that it was billed with until the party is selected again', async () => {
  const app = await openApp(backend);
  const { dispatch, getState } = app;
  const [party] = app.parties;
  await composeBill(app, 'SALES', party);
  const saved = await app.save('SALES');
  expect(saved.tax[0]).toMatchObject({ igst: 0, cgst: expect.any(Number) });

  const moved = { ...party, state: 'Kerala', address: '1 Beach Road', gstin: '32AAPFU0939F1ZV' };
  const listed = { partiesList: [moved], totalPages: 1, clear: true };
  dispatch({ type: ActionTypes.parties.PARTIES_LIST_SUCCESS, payload: listed });
  await app.open('SALES', saved);
  dispatch(bills.checkUpdateSalesDiscout());
  dispatch(bills.addNarration({ narration: 'Corrected', voucherType: 'SALES' }));
  expect(await app.save('SALES', saved.id)).toEqual({ ...saved, ...corrected });

  await app.open('SALES', saved);
  dispatch(bills.addPartyDetails({ partyDetails: moved, voucherType: 'SALES' }));
  expect(getState().purchaseVoucherSummary.tax[0]).toMatchObject({ cgst: 0, igst: expect.any(Number) });
  const { state, gstin, address } = moved;
  expect((await app.save('SALES', saved.id)).party).toMatchObject({ state, gstin, address });
});

test('returning a whole bill with discounts and a round-off, in one note or in two, leaves nothing due', async () => {
  const app = await openApp(backend);
  const { dispatch, edit, getState } = app;
  const [party] = app.parties;
  await composeBill(app, 'SALES', party);
  dispatch(bills.addAdditionalDiscount({ discountDetails: { unit: '%', value: 10 }, voucherType: 'SALES' }));
  const [, down] = getState().purchaseVoucherSummary.roundOffValue!;
  dispatch(bills.addRoundingoff({ roundoffValue: down.offset, voucherType: 'SALES' }));
  const invoice = await app.save('SALES');

  const note = () => getState().creditNoteVoucherSummary;
  const giveBack = (index: number) =>
    edit('CREDIT_NOTE', notes.ADD_ITEM_TO_RETURNS_LIST, { item: note().referenceVoucher!.items![index] });
  const compose = async (index: number) => {
    await app.begin('CREDIT_NOTE');
    edit('CREDIT_NOTE', notes.ADD_REFERENCE_VOUCHER, { voucherDetails: invoice });
    edit('CREDIT_NOTE', notes.GET_ITEMS_FOR_REFERENCE_VOUCHER, { voucher: await app.read(invoice.id) });
    giveBack(index);
  };
  const expectNothingDue = async () => {
    const { currentBalance } = (await app.company('GET', `~/businesses/${party.id}/current-balance`)).body;
    expect(currentBalance).toBe(0);
  };
  await compose(0);
  const offered = note().referenceVoucher!.items;
  const saved = await app.save('CREDIT_NOTE');
  // 299.97 less 7.5 and then 10 percent is 249.72, with GST of 6.24 twice.
  expect(saved.billFinalAmount).toBe(262.2);
  await app.open('CREDIT_NOTE', saved);
  expect(note().referenceVoucher!.items).toEqual(offered);
  giveBack(1);
  expect((await app.save('CREDIT_NOTE', saved.id)).billFinalAmount).toBe(invoice.billFinalAmount);
  await expectNothingDue();

  await app.open('CREDIT_NOTE', saved);
  edit('CREDIT_NOTE', notes.REMOVE_ITEM_FROM_RETURNS_LIST, { serialNo: 2 });
  expect((await app.save('CREDIT_NOTE', saved.id)).billFinalAmount).toBe(262.2);
  await compose(1);
  await app.save('CREDIT_NOTE');
  await expectNothingDue();

  await compose(0);
  await expect(app.save('CREDIT_NOTE')).rejects.toMatchObject({
    response: {
      status: 422,
      data: { error: { message: 'SA-1 has 3 pcs of Shirt at Rs. 99.99, but 6 would be returned' } },
    },
  });
});

test('a note that is moved to another bill and back gives back the same amount as before', async () => {
  const app = await openApp(backend);
  const { dispatch, edit, getState } = app;
  const { id: refAccountId, name } = app.accounts.freight;
  const sell = async () => {
    await app.begin('SALES');
    dispatch(bills.addPartyDetails({ partyDetails: app.parties[0], voucherType: 'SALES' }));
    const item = { ...app.item, serialNo: 1, qty: 2, unitPrice: 2000, hsn: '6205', taxPercentage: 5 };
    dispatch(bills.addItemToSelectedList({ item, voucherType: 'SALES' }));
    const otherCharges = { name, refAccountId, amount: 100, description: '', creditAmount: 0, debitAmount: 0 };
    dispatch(bills.addOtherCharges({ otherCharges, isAfterTax: false, voucherType: 'SALES' }));
    return app.save('SALES');
  };
  const [first, second] = [await sell(), await sell()];
  const returnOneOf = async (voucherDetails: Voucher) => {
    await dispatch(returns.addReferenceVoucher({ voucherDetails, voucherType: 'CREDIT_NOTE' }));
    const [line] = getState().creditNoteVoucherSummary.referenceVoucher!.items!;
    edit('CREDIT_NOTE', notes.ADD_ITEM_TO_RETURNS_LIST, { item: { ...line, qty: 1 } });
    return getState().creditNoteVoucherSummary.billFinalAmount;
  };

  await app.begin('CREDIT_NOTE');
  expect(await returnOneOf(first)).toBe(2100);
  const saved = await app.save('CREDIT_NOTE');
  await app.open('CREDIT_NOTE', saved);
  expect([await returnOneOf(second), await returnOneOf(first)]).toEqual([2100, 2100]);
  expect((await app.save('CREDIT_NOTE', saved.id)).billFinalAmount).toBe(2100);

  // The note for the last piece also gives back the freight.
  await app.begin('CREDIT_NOTE');
  expect(await returnOneOf(first)).toBe(2205);

  // The backend stores the next note, but its reply is lost.
  dispatch(openDraft({ screen: 'note' }));
  await dispatch(setDefaultVoucherDetails('CREDIT_NOTE'));
  expect(await returnOneOf(second)).toBe(2100);
  loseAnswer(companyAuthFetch);
  const form = {};
  const save = () =>
    app.done((callback, failureCallback) => {
      const voucherData = getState().creditNoteVoucherSummary;
      const saving = { voucherData, voucherType: 'CREDIT_NOTE' as const, form };
      return returns.saveCreditDebitNoteVoucher({ ...saving, callback, failureCallback });
    });
  await expect(save()).rejects.toThrow('Network Error');
  expect([await returnOneOf(first), await returnOneOf(second)]).toEqual([2205, 2100]);
  await save();
  expect((await app.newest('CREDIT_NOTE')).billFinalAmount).toBe(2100);
});

test.each([
  ['new', companyAuthFetch],
  ['made of an estimation', companyAuthFetchStagging],
])(
  'a sale that is %s, and is saved again after a lost reply, does not undo changes from another phone',
  async (_, client) => {
    const app = await openApp(backend);
    const isNew = client === companyAuthFetch;
    await composeBill(app, isNew ? 'SALES' : 'SESTIMATION', app.parties[0]);
    if (!isNew) {
      const vouchersToCombine = [await app.save('SESTIMATION')];
      const merge = { vouchersToCombine, voucherBranch: app.branch.id, companyBranches: [app.branch] };
      await app.done((onSuccess, onFailure) => bills.mergeEstimation({ ...merge, onSuccess, onFailure }));
    }
    const form = {};
    const save = (narration: string) =>
      app.done((onSuccess, onFailure) => {
        app.dispatch(bills.addNarration({ narration, voucherType: 'SALES' }));
        const voucherData = app.getState().purchaseVoucherSummary;
        if (!isNew) return bills.convertEstimateNChallanVoucher({ voucherData, form, onSuccess, onFailure });
        const callbacks = { callback: onSuccess, failureCallback: onFailure };
        return bills.savePurchaseSalesVoucher({ voucherData, voucherType: 'SALES', form, ...callbacks });
      });
    loseAnswer(client);
    await expect(save('By bus')).rejects.toThrow('Network Error');
    const { id } = await app.newest('SALES');
    await app.company('PUT', `~/i-branches/${app.branch.id}/vouchers/${id}/sales`, { narration: 'By rail' });
    await expect(save('By road')).rejects.toThrow('SA-1 has been changed on another phone meanwhile');
    expect((await app.read(id)).narration).toBe('By rail');
  },
);

test('after a lost reply, a new receipt can still settle everything that is due on its bill', async () => {
  const app = await openApp(backend);
  const { dispatch, getState } = app;
  const [party] = app.parties;
  await composeBill(app, 'SALES', party);
  const { billFinalAmount } = await app.save('SALES');
  await app.begin('RECEIPT');
  const account = { id: party.refAccountId, name: party.name };
  const loadOpenVouchers = () =>
    app.done((onSuccess, onFailure) => {
      const page = { businessId: account.id, hits: 10, clear: true };
      return receiptActions.getAgainstVouchersForCompanyAccounts({ ...page, onSuccess, onFailure });
    });
  await loadOpenVouchers();
  const [bill] = getState().receipt.againstVoucher;
  dispatch(receipts.addRecordedVouchers({ ...bill, amount: 100 }));
  const particular = { account, description: '', amountPaid: '100' };
  dispatch(storeParticular({ ...particular, method: 'againstVoucher', voucherType: 'RECEIPT' }));
  loseAnswer(companyAuthFetch);
  const saving = app.done((callback, failureCallback) => {
    const voucherData = {
      ...getState().receiptVoucherSummary,
      transaction: { transactionType: 'Cash', receivedAmount: 100 },
    };
    return receipts.saveReceiptPaymentVoucher({ voucherData, voucherType: 'RECEIPT', callback, failureCallback });
  });
  await expect(saving).rejects.toThrow('Network Error');
  expect((await app.newest('RECEIPT')).billFinalAmount).toBe(100);
  await loadOpenVouchers();
  expect(getState().receipt.recordedVouchers).toMatchObject([{ amount: 100, dueAmount: billFinalAmount }]);
});

test('debits and credits of a journal are equal on the phone and in the books', async () => {
  const app = await openApp(backend);
  const { cash, bank } = app.accounts;
  await app.begin('JOURNAL');
  [
    { refAccountId: cash.id, debitAmount: '100.10' },
    { refAccountId: cash.id, debitAmount: '200.20' },
    { refAccountId: bank.id, creditAmount: '300.30' },
  ].forEach((line, index) => app.edit('JOURNAL', journals.ADD_ITEM_TO_LIST, { item: { ...line, key: `_${index}_` } }));
  const saved = await app.save('JOURNAL');
  expect(saved).toMatchObject({ debitTotalAmount: 300.3, creditTotalAmount: 300.3 });
  await expectToSurviveAnEdit(app, 'JOURNAL', saved);
  await expectBalancedBooks(app);
});
