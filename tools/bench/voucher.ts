import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { recordingStore } from '@/services/testing/recordingStore';
import type { VoucherLineItem } from '@/vouchers/model/calculation/types';
import { deriveTotals } from '@/vouchers/model/deriveTotals';
import { previewLine } from '@/vouchers/model/drafts/previewLine';
import { purchaseSalesVoucherEdits as actions } from '@/vouchers/model/drafts/purchaseSalesVoucherEdits';
import { purchaseVoucherSummaryReducer } from '@/vouchers/model/drafts/purchaseVoucherSummaryReducer';

const BUCKETS = 50;
const RUNS = 1000;

const voucherType = 'SALES';

const lineAt = (index: number): VoucherLineItem => ({
  id: `item-${index}`,
  itemId: `item-${index}`,
  name: `Item ${index}`,
  itemGroupId: `group-${index % 10}`,
  hsn: String(6100 + (index % BUCKETS)),
  taxPercentage: 18,
  serialNo: index + 1,
  qty: 1 + (index % 7),
  unit: 'pcs',
  unitPrice: 99.95 + index,
  discountValue: 5,
  discountUnit: '%',
});

/** A sales voucher between two states, with a discount and a charge. */
const composeVoucher = (length: number) => {
  const { dispatch, getState } = recordingStore({ purchaseVoucherSummary: purchaseVoucherSummaryReducer });
  const branch = { id: 'b1', name: 'Surat', state: 'Gujarat', gstBusinessType: 'regular' };
  const partyDetails = { id: 'p1', name: 'Kavya Stores', state: 'Maharashtra' };
  dispatch(actions.addVoucherDetails({ voucherDetails: { branch }, voucherType }));
  const { ADD_PARTY_DETAILS } = ActionTypes.addPurchaseSalesVoucherSummary;
  dispatch({ type: typeForVoucher(ADD_PARTY_DETAILS, voucherType), payload: { partyDetails } });
  dispatch(actions.addAdditionalDiscount({ discountDetails: { unit: '%', value: 2.5 }, voucherType }));
  dispatch(actions.addOtherCharges({ otherCharges: { name: 'Freight', amount: 450 }, isAfterTax: false, voucherType }));
  for (let index = 0; index < length; index += 1) {
    dispatch(actions.addItemToSelectedList({ item: lineAt(index), voucherType }));
  }
  return { dispatch, draft: () => getState().purchaseVoucherSummary };
};

type Voucher = ReturnType<typeof composeVoucher>;

/** Changes the quantity of a line as the line editor does, until the new totals are in the store. */
const changeLine = ({ dispatch, draft }: Voucher, index: number): void => {
  const line = draft().items[index];
  const { item } = previewLine(draft(), { ...line, qty: String(Number(line.qty) + 1) });
  dispatch(actions.addItemToSelectedList({ item, voucherType }));
};

const median = (act: (run: number) => void): number => {
  const times: number[] = [];
  for (let run = 0; run < 2 * RUNS; run += 1) {
    const started = performance.now();
    act(run);
    times.push(performance.now() - started);
  }
  const warm = times.slice(RUNS).sort((a, b) => a - b);
  return warm[Math.floor(warm.length / 2)];
};

const oneChangedLine = (length: number): number => {
  const voucher = composeVoucher(length);
  return median((run) => changeLine(voucher, (run * 37) % length));
};

const allTotals = (length: number): number => {
  const draft = composeVoucher(length).draft();
  return median(() => deriveTotals(draft));
};

/** In milliseconds, each the median of many runs. The vouchers have 50 HSN codes, and tax is added up for each. */
export const measureVoucher = () => ({
  'one changed line of 100': oneChangedLine(100),
  'one changed line of 1,000': oneChangedLine(1000),
  'all totals of 1,000 lines': allTotals(1000),
});
