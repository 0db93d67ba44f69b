import { expect, test } from 'vitest';
import type { VoucherListEntry } from '../model/saved/listTypes';
import { voucherConfigurator, type VoucherTypeKey } from '../model/voucherConfigurator';
import { nameOf, sumOfTab } from './voucherRowTexts';

test.each<[VoucherTypeKey, string[], number, string]>([
  ['RECEIPT', ['Kavya Stores', 'Roop Sangam', 'Kavya Stores'], 100, 'Kavya Stores, Roop Sangam'],
  // All that she owed has been returned.
  ['RECEIPT', ['Kavya Stores'], 0, 'Kavya Stores'],
  // Not "Cash", as all that is paid from the cash box would read.
  ['PAYMENT', ['Salaries', 'Tea'], 100, 'Salaries, Tea'],
])('a %s over %j of %d each is named after what it is for', (voucherType, names, amount, expected) => {
  const leg = (refAccountName: string, refPath: string, isDebit: boolean) => ({
    refAccountName,
    refPath,
    debitAmount: isDebit ? amount : 0,
    creditAmount: isDebit ? 0 : amount,
  });
  const isPaid = voucherType === 'PAYMENT';
  const transactions = [
    leg('Cash', 'current-assets/cash-in-hand', !isPaid),
    ...names.map((name) => leg(name, isPaid ? 'indirect-expenses' : 'current-assets/sundry-debtors', isPaid)),
  ];
  expect(nameOf(voucherType, { transactions } as VoucherListEntry)).toBe(expected);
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
