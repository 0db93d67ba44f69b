import { expect, test, vi } from 'vitest';
import { ActionTypes } from '@/services/ActionTypes';
import { fileActions } from '@/services/fileActions';
import type { Task } from '@/services/task';
import { journalVoucherActions } from '../../settlement/journals/journalVoucherActions';
import { clearDraft } from '../drafts/clearDraft';
import { commonVoucherActions } from '../drafts/commonVoucherActions';
import { journalVoucherReducer } from '../drafts/journalVoucherReducer';
import { openDraft } from '../drafts/openDrafts';
import { purchaseSalesVoucherEdits } from '../drafts/purchaseSalesVoucherEdits';
import { purchaseVoucherSummaryReducer } from '../drafts/purchaseVoucherSummaryReducer';
import { fakeBackend, noNetwork, refused, type SentRequest } from '../testing/fakeBackend';
import { openStore } from '../testing/openStore';
import type { JournalVoucherDraft } from '../types';
import { voucherActions } from './voucherActions';

const party = { refId: 'p1', name: 'Kavya Stores' };

/** The backend's successful replies. The pattern matches the path of the request. */
const replies: [RegExp, unknown][] = [
  [/\/i-branches$/, [{ id: 'b1', name: 'Main', gstBusinessType: 'regular', state: 'Goa' }]],
  [/\/vouchers\/types/, [{ _id: 'sales' }]],
  [/\/page\/1/, { data: [], totalPages: 1 }],
  [/\/search3/, []],
  [/\/line-items$/, [{ id: 7, itemId: 7, qty: 1 }]],
  [/\/pdf$/, { response: 'https://files/1.pdf', meta: { name: '1.pdf' } }],
  [/\/share(\?|$)/, [{ id: 'share1', url: 'https://view/1' }]],
  [/\/current-balance$/, { currentBalance: 20 }],
  [/\/reconcile$/, [{ voucherId: 'v1', status: true }]],
  [/\/vouchers\/v1$|\/share-status\/s1$/, { id: 'v1', type: 'sales', voucherNo: 'SA-1', iBranchId: 'b1', party }],
];
const replyTo = ({ url }: SentRequest) => replies.find(([end]) => end.test(url))?.[1] ?? {};

interface Hearing {
  onSuccess: () => void;
  onFailure: (message?: string) => void;
}

const request = { voucherIds: ['v1'], shareData: [] };

const completion = ({ onSuccess, onFailure }: Hearing) => ({
  onActionComplete: (failure?: string) => (failure ? onFailure(failure) : onSuccess()),
});

/** Every action that takes callbacks. `mayBeEmpty` marks those for which an empty reply is a success. */
const members: { name: string; call: (hearing: Hearing) => Task; mayBeEmpty?: boolean }[] = [
  { name: 'getVoucherList', call: voucherActions.getVoucherList },
  {
    name: 'getSummaryListingDataforVoucherType',
    call: (hearing) => voucherActions.getSummaryListingDataforVoucherType({ voucherType: 'SALES', ...hearing }),
  },
  { name: 'searchVoucher', call: (hearing) => voucherActions.searchVoucher({ searchText: 'a', ...hearing }) },
  ...(['SALES', 'CREDIT_NOTE', 'RECEIPT'] as const).map((voucherType) => ({
    name: `getVoucherById of ${voucherType}`,
    call: (hearing: Hearing) => voucherActions.getVoucherById({ voucherId: 'v1', voucherType, ...hearing }),
  })),
  { name: 'convertToPDF', call: (hearing) => voucherActions.convertToPDF({ voucherId: 'v1', ...hearing }) },
  {
    name: 'shareVouchers',
    call: ({ onSuccess, onFailure }) => voucherActions.shareVouchers('a1', request, onSuccess, onFailure),
  },
  {
    name: 'shareReceiptPaymentVouchers for a link',
    call: ({ onSuccess, onFailure }) =>
      voucherActions.shareReceiptPaymentVouchers({ ...request, generateLink: true }, onSuccess, onFailure),
  },
  {
    name: 'getVoucherShareList',
    call: (hearing) => voucherActions.getVoucherShareList('v1', hearing),
    mayBeEmpty: true,
  },
  {
    name: 'enableDiableVoucherAccess',
    call: (hearing) =>
      voucherActions.enableDiableVoucherAccess({
        companyId: 'c1',
        statusId: 's1',
        accessEnabled: { accessEnabled: false },
        ...hearing,
      }),
    mayBeEmpty: true,
  },
  {
    name: 'getVoucherDataForPartyApp',
    call: (hearing) => voucherActions.getVoucherDataForPartyApp({ voucherId: 'v1', ...hearing }),
  },
  {
    name: 'getSharedStatusVoucherFromStatusId',
    call: (hearing) => voucherActions.getSharedStatusVoucherFromStatusId('s1', hearing),
  },
  {
    name: 'updateReconcileStatusOfVoucher',
    call: (hearing) =>
      voucherActions.updateReconcileStatusOfVoucher({
        voucherId: 'v1',
        status: true,
        voucherType: 'SALES',
        ...hearing,
      }),
  },
  {
    name: 'voucherDeleteAction',
    call: (hearing) => voucherActions.voucherDeleteAction({ voucherId: 'v1', ...completion(hearing) }),
    mayBeEmpty: true,
  },
  {
    name: 'voucherReadUpdateLockAction',
    call: (hearing) =>
      voucherActions.voucherReadUpdateLockAction({ action: 'Read Lock', voucherIds: ['v1'], ...completion(hearing) }),
    mayBeEmpty: true,
  },
];

test.each(members)('$name ends in exactly one callback', async ({ call, mayBeEmpty = false }) => {
  let mode = replyTo;
  fakeBackend((sent) => mode(sent));
  const { dispatch } = openStore();
  const ending = async (nextMode: typeof mode) => {
    mode = nextMode;
    const calls: string[] = [];
    await dispatch(call({ onSuccess: () => calls.push('success'), onFailure: () => calls.push('failure') }));
    return calls;
  };
  expect(await ending(replyTo)).toEqual(['success']);
  expect(await ending(() => refused())).toEqual(['failure']);
  expect(await ending(() => '')).toEqual([mayBeEmpty ? 'success' : 'failure']);
});

test.each([
  ['the line items of a note', 'CREDIT_NOTE', /line-items/],
  ['the balance', 'SALES', /current-balance/],
] as const)('a voucher does not open if %s cannot be loaded', async (_missing, voucherType, part) => {
  fakeBackend((sent) => (part.test(sent.url) ? refused() : replyTo(sent)));
  const { dispatch, actions } = openStore();
  const onFailure = vi.fn();
  await dispatch(voucherActions.getVoucherById({ voucherId: 'v1', voucherType, onFailure }));
  expect(onFailure).toHaveBeenCalledExactlyOnceWith('Not allowed');
  expect(actions.map(({ type }) => type)).toEqual([expect.stringMatching(/^CLEAR_ALL/)]);
});

test('a receipt without a party loads its settled vouchers and adds its payments back to what is due', async () => {
  const settled = ['v3', 'v2', 'v3'].map((refVoucherId) => ({ refVoucherId, amount: 10 }));
  const details = { data: [{ id: 'v2', dueAmount: 5 }], totalPages: 1 };
  const requests = fakeBackend((sent) => {
    if (sent.url.includes('/selected/')) return details;
    return sent.url.endsWith('/v1') ? { id: 'v1', type: 'receipt', voucherList: settled } : replyTo(sent);
  });
  const { dispatch, actions } = openStore();
  await dispatch(voucherActions.getVoucherById({ voucherId: 'v1', voucherType: 'RECEIPT' }));

  expect(requests.at(-1)?.url).toBe('/i-companies/c1/vouchers/selected/page/1?voucherIds=v3,v2');
  expect(actions.map(({ type }) => type)).toEqual([
    'CLEAR_ALL_VOUCHER_SUMMARY_RECEIPT',
    'ADD_ALL_RECORDED_VOUCHER',
    'POPULATE_STORE_WITH_VOUCHER_RECEIPT',
  ]);
  const owing = (refVoucherId: string, dueAmount: number) => expect.objectContaining({ refVoucherId, dueAmount });
  expect(actions[1].payload).toEqual({ recorded: [owing('v3', 10), owing('v2', 15), owing('v3', 10)] });
});

test('the party of a voucher is loaded, or taken from the voucher if that fails', async () => {
  const salesDiscounts = [{ itemgroupId: 'g1', discountValue: 5, discountUnit: '%', useWholesalePrice: false }];
  let record: unknown = { id: 'p1', name: 'Kavya Stores', state: 'Goa' };
  fakeBackend((sent) => {
    if (sent.url.endsWith('/businesses/p1')) return record;
    return sent.url.endsWith('/v1') ? { id: 'v1', type: 'sales', party, salesDiscounts } : replyTo(sent);
  });
  const partyOfDraft = async () => {
    const { dispatch, actions } = openStore();
    await dispatch(voucherActions.getVoucherById({ voucherId: 'v1', voucherType: 'SALES' }));
    return (actions.at(-1)?.payload as { voucherData: { party: object } }).voucherData.party;
  };
  expect(await partyOfDraft()).toMatchObject({ id: 'p1', state: 'Goa', currentBalance: 20 });
  record = refused();
  expect(await partyOfDraft()).toMatchObject({ id: 'p1', currentBalance: 20, salesDiscounts });
});

test.each([
  ['SALES', 'another type of the same draft is begun', clearDraft('PURCHASE')],
  ['SALES', 'the voucher details are reset', purchaseSalesVoucherEdits.resetVoucherDetails()],
  ...(['SALES', 'CREDIT_NOTE', 'RECEIPT', 'PAYMENT', 'JOURNAL'] as const).map(
    (voucherType) => [voucherType, 'it is left', clearDraft(voucherType)] as const,
  ),
] as const)('a saved %s voucher that arrives after %s fills no draft', async (voucherType, _left, leave) => {
  fakeBackend(replyTo);
  const { dispatch, actions } = openStore();
  const onSuccess = vi.fn();
  const loaded = dispatch(voucherActions.getVoucherById({ voucherId: 'v1', voucherType, onSuccess }));
  dispatch(leave);
  await loaded;
  expect(onSuccess).toHaveBeenCalledOnce();
  expect(actions.map(({ type }) => type)).toEqual([
    expect.stringMatching(/^CLEAR_ALL_/),
    expect.stringMatching(/^CLEAR_ALL_/),
  ]);
});

test('a document whose upload ends late is not added to the next voucher', async () => {
  fakeBackend(replyTo);
  const signedURLresponse = { signedUrl: 'https://files/put', url: 'https://files/1' };
  vi.spyOn(fileActions, 'upload').mockResolvedValue({ signedURLresponse, uploadResponse: undefined });
  const { dispatch, actions } = openStore();
  const onFailure = vi.fn();
  const files = [{ fileName: 'bill.pdf', type: 'application/pdf', uri: '' }];
  const add = () => dispatch(commonVoucherActions.addDocuments({ files, voucherType: 'SALES', onFailure }));
  await add();
  const late = add();
  dispatch(purchaseSalesVoucherEdits.clearAllPurchaseSalesVoucherSummary('SALES'));
  await late;
  expect(actions.map(({ type }) => type)).toEqual(['ADD_DOCUMENT_SALES', 'CLEAR_ALL_PURCHASE_VOUCHER_SUMMARY_SALES']);
  expect(onFailure).not.toHaveBeenCalled();
});

test('a link to a shared voucher opens its summary and does not change the voucher on screen', async () => {
  fakeBackend(({ url }) =>
    url.endsWith('s2')
      ? { id: 'j1', type: 'journal', voucherNo: 'JO-1' }
      : { id: 'v1', type: 'sales', narration: 'read' },
  );
  const { dispatch, getState, actions } = openStore({ purchaseVoucherSummary: purchaseVoucherSummaryReducer });
  await dispatch(voucherActions.getVoucherDataForPartyApp({ sharedStatusId: 's1' }));
  await dispatch(voucherActions.getSharedStatusVoucherFromStatusId('s2'));
  expect(getState().purchaseVoucherSummary.narration).toBe('read');
  const { type, payload } = actions.at(-1)!;
  expect(type).toBe('SHOW_JOURNAL_VOUCHERS_SUMMARY_SCREEN');
  expect(payload).toMatchObject({ mode: 'VIEW', selectedVoucherId: 'j1', sharedStatusId: 's2' });
});

test('when saving a journal takes long, the reply does not clear another journal opened over it', async () => {
  fakeBackend(replyTo);
  const { dispatch, getState } = openStore({ journalVoucherReducer });
  dispatch(openDraft({ screen: 'sent' }));
  const voucherData = { ...getState().journalVoucherReducer, voucherDetails: { issueDate: '2026-04-01' } };
  const saving = dispatch(journalVoucherActions.saveJournalVoucher({ voucherData, voucherType: 'JOURNAL' }));
  dispatch(openDraft({ screen: 'over' }));
  dispatch(purchaseSalesVoucherEdits.addNarration({ narration: 'opened meanwhile', voucherType: 'JOURNAL' }));
  expect((await saving).failure).toBeUndefined();
  expect(getState().journalVoucherReducer.narration).toBe('opened meanwhile');
});

test.each<[string, (voucherData: JournalVoucherDraft) => Task]>([
  ['saved', (voucherData) => journalVoucherActions.saveJournalVoucher({ voucherData, voucherType: 'JOURNAL' })],
  ['deleted', () => voucherActions.voucherDeleteAction({ voucherId: 'v1', onActionComplete: () => {} })],
])('a list is reloaded if no reply says whether a voucher has been %s', async (_done, change) => {
  let reply: unknown = refused();
  fakeBackend(() => reply);
  const { dispatch, getState } = openStore({ journalVoucherReducer });
  const rows = { summaryData: [], totalPages: 1, hasMore: false, clear: true, loadedBy: 'list' };
  dispatch({ type: ActionTypes.voucher.FETCH_SELECTED_VOUCHER_SUMMARY_LIST_SUCCESS, payload: rows });
  const journal = { ...getState().journalVoucherReducer, voucherDetails: { issueDate: '2026-04-01' } };
  const marks = [];
  for (reply of [refused(), noNetwork]) {
    await dispatch(change(journal));
    marks.push(getState().voucher.voucherSummaryData.loadedBy);
  }
  expect(marks).toEqual(['list', undefined]);
});

test('deleting and locking always report a failure with a text, and an unknown lock sends nothing', async () => {
  const requests = fakeBackend(() => refused('<html>Bad gateway</html>'));
  const { dispatch } = openStore();
  const onActionComplete = vi.fn();
  const options = { onActionComplete };
  await dispatch(voucherActions.voucherDeleteAction({ voucherId: 'v1', ...options }));
  await dispatch(voucherActions.voucherReadUpdateLockAction({ action: 'Open', voucherIds: ['v1'], ...options }));
  expect(onActionComplete.mock.calls).toEqual([['Something went wrong'], ['Something went wrong']]);
  expect(requests).toHaveLength(1);
});
