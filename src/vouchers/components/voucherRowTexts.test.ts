import { expect, test } from 'vitest';
import type { VoucherListEntry } from '../model/saved/listTypes';
import { voucherConfigurator, type VoucherTypeKey } from '../model/voucherConfigurator';
import { nameOf, sumOfTab } from './voucherRowTexts';

test('a receipt bears the names of all who have paid', () => {
  const leg = (refAccountName: string, refPath: string) => ({ refAccountName, refPath: `current-assets/${refPath}` });
  const [cash, kavya, roop] = [
    leg('Cash', 'cash-in-hand'),
    leg('Kavya Stores', 'sundry-debtors'),
    leg('Roop Sangam', 'sundry-debtors'),
  ];
  expect(nameOf({ transactions: [cash, kavya, roop, kavya] } as VoucherListEntry)).toBe('Kavya Stores, Roop Sangam');
});

test.each<[VoucherTypeKey, number[]]>([
  ['SALES', [1500, 1099.9, 400.1]],
  ['CREDIT_NOTE', [1500, 400.1, 1099.9]],
  ['RECEIPT', [1099.9]],
])('the sums above the tabs of %s', (voucherType, sums) => {
  const voucher = { billFinalAmount: 1500, paidAmount: 1099.9, dueAmount: 400.1 } as VoucherListEntry;
  const { tabs } = voucherConfigurator[voucherType];
  expect(tabs.map((tab) => sumOfTab(voucherType, tab, [voucher]))).toEqual(sums);
});
