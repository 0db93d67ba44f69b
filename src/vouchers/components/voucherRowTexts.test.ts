import { expect, test } from 'vitest';
import type { VoucherListEntry } from '../model/saved/listTypes';
import { voucherConfigurator, type VoucherTypeKey } from '../model/voucherConfigurator';
import { sumOfTab } from './voucherRowTexts';

test.each<[VoucherTypeKey, number[]]>([
  ['SALES', [1500, 1500, 400.1]],
  ['CREDIT_NOTE', [1500, 400.1, 1500]],
  ['RECEIPT', [1099.9]],
])('the sums above the tabs of %s', (voucherType, sums) => {
  const voucher = { billFinalAmount: 1500, paidAmount: 1099.9, dueAmount: 400.1 } as VoucherListEntry;
  const { tabs } = voucherConfigurator[voucherType];
  expect(tabs.map((tab) => sumOfTab(voucherType, tab, [voucher]))).toEqual(sums);
});
