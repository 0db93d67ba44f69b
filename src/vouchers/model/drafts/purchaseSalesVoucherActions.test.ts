import { expect, test, vi } from 'vitest';
import type { Branch } from '@/company/types';
import { addPurchaseSalesVoucherActions } from './purchaseSalesVoucherActions';
import { purchaseVoucherSummaryReducer } from './purchaseVoucherSummaryReducer';
import { fakeBackend, noNetwork, refused } from '../testing/fakeBackend';
import { openStore } from '../testing/openStore';
import type { PurchaseSalesVoucherDraft } from '../types';

const {
  addPartyDetails,
  convertEstimateNChallanVoucher,
  getItemsLastPurchaseSalePrice,
  mergeEstimation,
  savePurchaseSalesVoucher,
  updatePurchaseSalesVoucher,
} = addPurchaseSalesVoucherActions;

const branch = { id: 'b1', name: 'Main', gstBusinessType: 'regular', state: 'Goa' };

const line = (itemId: number) => ({ itemId, qty: 1, unitPrice: 100, unit: 'pcs', taxPercentage: 18, hsn: '1' });

const voucherData = {
  party: { id: 'p1', name: 'Kavya Stores' },
  voucherDetails: { branch },
  items: [line(7)],
  billFinalAmount: 100,
  vouchersToCombine: [{ _id: 'v1', type: 'schallan' }],
} as unknown as PurchaseSalesVoucherDraft;

const vouchers = '/i-companies/c1/i-branches/b1/vouchers';
const save = (voucherType: 'SALES' | 'SCHALLAN') =>
  savePurchaseSalesVoucher({ voucherData, voucherType, payloadId: '17&c1' });

test.each([
  ['a sales voucher', save('SALES'), 'post', `${vouchers}/sales?payloadId=17%26c1`],
  ['a sales challan', save('SCHALLAN'), 'post', `${vouchers}/schallan`],
  [
    'a changed sales challan',
    updatePurchaseSalesVoucher({ voucherData, voucherType: 'SCHALLAN', voucherId: 'v1' }),
    'put',
    `${vouchers}/v1/challan`,
  ],
  [
    'a sales challan turned into a sale',
    convertEstimateNChallanVoucher({ voucherData }),
    'post',
    `${vouchers}/sales/challan-list`,
  ],
])('%s goes to the path that the backend expects, then lists are reloaded', async (_voucher, task, method, url) => {
  const requests = fakeBackend(({ url: asked }) => (asked.includes('/types?') ? [] : { id: 'v1', data: [] }));
  await openStore().dispatch(task);
  expect(requests[0]).toMatchObject({ method, url });
  await vi.waitFor(() =>
    expect(requests.map((request) => request.url)).toContainEqual(expect.stringMatching(/types\?/)),
  );
});

test('the user is told if a voucher is refused or incomplete, and it does not count as saved', async () => {
  let reply: unknown = refused();
  const requests = fakeBackend(() => reply);
  const { dispatch, actions } = openStore();
  const [callback, failureCallback] = [vi.fn(), vi.fn()];
  const options = { voucherType: 'PURCHASE', callback, failureCallback } as const;

  await dispatch(savePurchaseSalesVoucher({ ...options, voucherData }));
  reply = '';
  await dispatch(savePurchaseSalesVoucher({ ...options, voucherData }));
  await dispatch(updatePurchaseSalesVoucher({ ...options, voucherData, voucherId: 'v1' }));
  await dispatch(savePurchaseSalesVoucher({ ...options, voucherData: { ...voucherData, items: [] } }));

  const texts = ['Not allowed', 'Create voucher failed.', 'Update voucher failed.', 'Please fill the data.'];
  expect(failureCallback.mock.calls.flat()).toEqual(texts);
  expect(callback).not.toHaveBeenCalled();
  expect(actions).toEqual([]);
  expect(requests).toHaveLength(3);
});

test.each([
  ['SALES', 'sales?payloadId=p', 'sales'],
  ['SCHALLAN', 'schallan', 'challan'],
] as const)('a %s voucher whose reply got lost is not created twice', async (voucherType, creation, update) => {
  let hasNetwork = false;
  const requests = fakeBackend(({ url }) => {
    if (!hasNetwork) return noNetwork;
    return url.includes('/types?') ? [] : { id: 'v1', data: [] };
  });
  const { dispatch } = openStore();
  const saving = { voucherType, payloadId: 'p', form: {} };
  const attempt = (narration: string) =>
    dispatch(savePurchaseSalesVoucher({ ...saving, voucherData: { ...voucherData, narration } }));

  await attempt('first');
  await attempt('second');
  hasNetwork = true;
  await attempt('third');

  const sent = requests.filter(({ url }) => url.startsWith(vouchers));
  expect(sent.map(({ method, url }) => `${method} ${url}`)).toEqual([
    `post ${vouchers}/${creation}`,
    `post ${vouchers}/${creation}`,
    `post ${vouchers}/${creation}`,
    `put ${vouchers}/v1/${update}?replaces=`,
  ]);
  const narrations = sent.map(({ body }) => (body as { narration: string }).narration);
  expect(narrations).toEqual(['first', 'second', 'third', 'third']);
});

test('the balance and record of a party arrive later, and only reach a voucher that still has this party', async () => {
  fakeBackend(({ url }) => (url.endsWith('balance') ? { currentBalance: 5 } : { id: 'p1', state: 'Goa' }));
  let party = { id: 'p1' };
  const { dispatch, actions } = openStore({ purchaseVoucherSummary: () => ({ party }) });
  const callback = vi.fn();
  const choose = () =>
    dispatch(addPartyDetails({ partyDetails: { id: 'p1', name: 'Kavya' }, voucherType: 'SALES', callback }));

  choose();
  expect(callback).toHaveBeenCalledOnce();
  expect(actions).toHaveLength(1);
  await vi.waitFor(() => expect(actions).toHaveLength(2));
  expect(actions[1]).toMatchObject({
    type: 'ADD_SHIPPING_CURRENT_BALANCE_DETAILS_TO_PARTY_SALES',
    payload: { shipping: { id: 'p1', state: 'Goa' }, balanceResp: { currentBalance: 5 } },
  });

  party = { id: 'p2' };
  choose();
  await new Promise((settled) => setTimeout(settled));
  expect(actions).toHaveLength(3);
});

test('a price that cannot be loaded is reported even if the backend sends no error text', async () => {
  fakeBackend(() => refused('<html>Bad gateway</html>'));
  const onFailure = vi.fn();
  const price = { partyId: 'p1', itemId: 7, voucherType: 'sales', onFailure };
  await openStore().dispatch(getItemsLastPurchaseSalePrice(price));
  expect(onFailure).toHaveBeenCalledExactlyOnceWith('Could not get last sale/purchase price');
});

const estimation = (id: string) => ({
  _id: id,
  id,
  type: 'sestimation',
  voucherNo: id,
  party: { refId: 'p1' },
  branch,
});
const merge = { voucherBranch: 'b1', companyBranches: [branch as Branch] };

test('two estimations become one new voucher before its screen opens, even without a balance', async () => {
  const requests = fakeBackend(({ url }) => {
    if (url.includes('merge-estimation')) return { itemList: [line(7), line(8)] };
    return url.includes('sales-accounts') ? [{ id: 'a1', name: 'Sales' }] : refused();
  });
  const { dispatch, getState } = openStore({ purchaseVoucherSummary: purchaseVoucherSummaryReducer });
  const vouchersToCombine = [estimation('e1'), estimation('e2')];
  const onSuccess = vi.fn(() => getState().purchaseVoucherSummary);
  await dispatch(mergeEstimation({ ...merge, vouchersToCombine, onSuccess }));

  expect(requests.map(({ url }) => url)).toContain(`${vouchers}/merge-estimation?ids=%5B%22e1%22%2C%22e2%22%5D`);
  expect(onSuccess).toHaveBeenCalledExactlyOnceWith(vouchersToCombine);
  // The branch is registered for GST, the registration of the party is unknown.
  expect(onSuccess.mock.results[0].value).toMatchObject({ billFinalAmount: 236, billTaxAmount: 36, vouchersToCombine });
});

test('estimations without a party are not merged, and a failed merge is reported', async () => {
  const requests = fakeBackend(() => refused());
  const { dispatch, actions } = openStore();
  const onFailure = vi.fn();
  await dispatch(
    mergeEstimation({ ...merge, vouchersToCombine: [{ ...estimation('e1'), party: undefined }], onFailure }),
  );
  expect(requests).toEqual([]);
  await dispatch(mergeEstimation({ ...merge, vouchersToCombine: [estimation('e1')], onFailure }));
  expect(onFailure.mock.calls).toEqual([['Voucher creation failed.'], ['Not allowed']]);
  expect(actions).toEqual([]);
});
