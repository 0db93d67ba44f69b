import { expect, test } from 'vitest';
import type { AccountStatementEntry } from '@/parties/types';
import { counterAccountOf } from './counterAccount';

const leg = (refAccountName: string, refPath: string) => ({ refAccountId: refAccountName, refAccountName, refPath });

const own = leg('Own', 'current-assets/sundry-debtors');
const kavya = leg('Kavya Stores', 'current-assets/sundry-debtors');
const till = leg('Till', 'current-assets/cash-in-hand');
const bank = leg('Bank', 'current-assets/bank-accounts');
const sales = leg('Sales', 'direct-revenues/sales-accounts');

test.each([
  [[till, kavya, own], 'Kavya Stores'],
  [[own, bank, till], 'Till'],
  [[own, bank, sales], 'Bank'],
  [
    [
      { ...bank, debitAmount: 9 },
      { ...kavya, creditAmount: 5 },
      { ...own, creditAmount: 4 },
    ],
    'Bank',
  ],
  [[own], ''],
  [undefined, ''],
])('the counter account of %j is "%s"', (transactions, name) => {
  expect(counterAccountOf({ transactions } as AccountStatementEntry, 'Own')).toBe(name);
});
