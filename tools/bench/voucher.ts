import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { VoucherLineItem } from '@/vouchers/model/calculation/types';
import { purchaseVoucherSummaryReducer } from '@/vouchers/model/drafts/purchaseVoucherSummaryReducer';
import { startCalculation } from '@/vouchers/model/drafts/startCalculation';
import type { PurchaseSalesVoucherDraft } from '@/vouchers/model/types';
import { voucherCalculation } from '@/vouchers/model/calculation/voucherCalculation';

const KEY = 'NEW';
const BUCKETS = 50;
const RUNS = 1000;

const { addPurchaseSalesVoucherSummary: types } = ActionTypes;
const send = (draft: PurchaseSalesVoucherDraft | undefined, constant: string, payload: object) =>
  purchaseVoucherSummaryReducer(draft, { type: typeForVoucher(constant, 'SALES'), payload: { ...payload, key: KEY } });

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

/** A sales voucher between two states, with a discount and a charge, that has been open for a while. */
const composeVoucher = (length: number): PurchaseSalesVoucherDraft => {
  const branch = { id: 'b1', name: 'Surat', state: 'Gujarat', gstBusinessType: 'regular' };
  const party = { id: 'p1', name: 'Kavya Stores', state: 'Maharashtra' };
  voucherCalculation.initVoucherCalculation(KEY);
  let draft = send(undefined, types.ADD_VOUCHER_DETAILS, { voucherDetails: { branch } });
  draft = send(draft, types.ADD_PARTY_DETAILS, { partyDetails: party });
  draft = send(draft, types.ADD_ADDITIONAL_DISCOUNT, { discount: { unit: '%', value: 2.5 } });
  draft = send(draft, types.ADD_OTHER_CHARGES, { otherCharges: { name: 'Freight', amount: 450 } });
  return enterAll(
    draft,
    Array.from({ length }, (_, index) => lineAt(index)),
  );
};

/** Lines that the calculation does not know: all are priced, and it starts anew. */
const enterAll = (draft: PurchaseSalesVoucherDraft, items: VoucherLineItem[]): PurchaseSalesVoucherDraft =>
  purchaseVoucherSummaryReducer(draft, { type: typeForVoucher(types.RESET_ITEMS, 'SALES'), payload: items });

/** What happens from the tap on ADD in the line editor until the new totals stand in the store. */
const changeLine = (draft: PurchaseSalesVoucherDraft, index: number): PurchaseSalesVoucherDraft => {
  const old = draft.items[index];
  const changed = { ...old, qty: Number(old.qty) + 1 };
  const states = [draft.party?.state, draft.voucherDetails.branch?.state] as const;
  const item = {
    ...changed,
    ...voucherCalculation.calculateLineItem(changed, draft.gstBusinessType, old.unit, old.unit, ...states),
  };
  voucherCalculation.updateLineAmountSum(
    KEY,
    item,
    old,
    draft.additionalDiscount,
    draft.hasExclusiveDiscount,
    draft.salesDiscounts,
    draft.couponDiscount,
    draft.otherCharges,
    draft.party?.id,
    draft.gstBusinessType,
    ...states,
  );
  voucherCalculation.updateAdjustments(KEY, 0);
  return send(draft, types.ADD_ITEM_TO_SELECTED_LIST, { item });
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
  let draft = composeVoucher(length);
  return median((run) => {
    draft = changeLine(draft, (run * 37) % length);
  });
};

const createdAnew = (length: number): number => {
  const draft = composeVoucher(length);
  return median(() => {
    startCalculation(KEY, draft);
    voucherCalculation.getBillFinalAmount(KEY);
  });
};

const enteredAnew = (length: number): number => {
  const draft = composeVoucher(length);
  return median((run) => {
    enterAll(
      draft,
      draft.items.map((line) => ({ ...line, unitPrice: Number(line.unitPrice) + (run % 2) + 1 })),
    );
  });
};

/** Milliseconds, each the median of many runs, for vouchers of 50 tax buckets. */
export const measureVoucher = () => {
  const { log } = console;
  console.log = () => {};
  try {
    return {
      'one changed line of 100': oneChangedLine(100),
      'one changed line of 1,000': oneChangedLine(1000),
      'calculation of 1,000 lines created anew': createdAnew(1000),
      'all 1,000 lines priced and totalled anew': enteredAnew(1000),
    };
  } finally {
    console.log = log;
  }
};
