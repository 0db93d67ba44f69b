import { expect, test } from 'vitest';
import type { VoucherListEntry } from '../model/saved/listTypes';
import { voucherConfigurator, type VoucherTypeKey } from '../model/voucherConfigurator';
import { nameOf, sumOfTab } from './voucherRowTexts';

test.each<[VoucherTypeKey, string[], string]>([
  ['RECEIPT', ['Kavya Stores', 'Roop Sangam', 'Kavya Stores'], 'Kavya Stores, Roop Sangam'],
  ['PAYMENT', ['Freight', 'Kavya Stores'], 'Kavya Stores'],
  // If these were named after the cash box, all cash payments would have the same name.
  ['PAYMENT', ['Salaries', 'Tea'], 'Salaries, Tea'],
])('a %s for %j is named after its parties, or else after its accounts', (voucherType, names, expected) => {
  const isPayment = voucherType === 'PAYMENT';
  const leg = (refAccountName: string, refPath: string, isDebit: boolean) => ({
    refAccountName,
    refPath,
    debitAmount: isDebit ? 100 : 0,
    creditAmount: isDebit ? 0 : 100,
  });
  const pathOf = (name: string) => (/Stores|Sangam/.test(name) ? 'current-assets/sundry-debtors' : 'indirect-expenses');
  const transactions = [
    leg('Cash', 'current-assets/cash-in-hand', !isPayment),
    ...names.map((name) => leg(name, pathOf(name), isPayment)),
  ];
  expect(nameOf(voucherType, { transactions } as VoucherListEntry)).toBe(expected);
});

test.each<[VoucherTypeKey, number[]]>([
  ['SALES', [1500, 1099.9, 400.1]],
  ['CREDIT_NOTE', [1500, 400.1, 1099.9]],
  ['RECEIPT', [1099.9]],
])('each tab of the %s list shows the sum that belongs to it', (voucherType, sums) => {
  const voucher = { billFinalAmount: 1500, paidAmount: 1099.9, dueAmount: 400.1 } as VoucherListEntry;
  const { tabs } = voucherConfigurator[voucherType];
  expect(tabs.map((tab) => sumOfTab(voucherType, tab, [voucher]))).toEqual(sums);
});

test('a converted estimation counts neither as paid nor as unpaid', () => {
  const estimations = [
    { billFinalAmount: 200, dueAmount: 0, status: 'converted' },
    { billFinalAmount: 50, dueAmount: 50, status: 'unpaid' },
  ] as VoucherListEntry[];
  const sums = voucherConfigurator.SESTIMATION.tabs.map((tab) => sumOfTab('SESTIMATION', tab, estimations));
  expect(sums).toEqual([250, 0, 50]);
});
