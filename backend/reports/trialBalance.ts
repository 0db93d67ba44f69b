import { sumBy } from 'es-toolkit';

import { isRevenueOrExpense } from '../ledger';
import { toRupees } from '../money';
import type { Resource } from '../routes';
import { parse, reportPeriod } from '../validation';
import { type ChartGroup, readChart } from './chart';

interface Entry {
  isAccount: boolean;
  account?: { name: string; accountId: string };
  accountGroup: string;
  path: string;
  secondary: Entry[];
  debitAmount: number;
  creditAmount: number;
}

export const trialBalance: Resource = ({ company }, { db }) => {
  company.get('~/reports/trial-balance', ({ companyId, query }) => {
    const { groups, openingBalanceDiff } = readChart(db, {
      companyId,
      include: query.include,
      ...parse(reportPeriod, query),
    });
    return {
      transactions: groups.map(({ id, name, path, debit, credit, ...parts }) => ({
        id,
        accountGroup: name,
        path,
        totalDebit: toRupees(debit),
        totalCredit: toRupees(credit),
        secondary: listEntries(parts),
      })),
      // Includes the difference in opening balances, which the app shows in a row above the totals.
      totalDebit: toRupees(sumBy(groups, ({ debit }) => debit) + Math.max(openingBalanceDiff, 0)),
      totalCredit: toRupees(sumBy(groups, ({ credit }) => credit) + Math.max(-openingBalanceDiff, 0)),
      openingBalanceDiff: toRupees(openingBalanceDiff),
    };
  });

  company.get('~/reports/account-group/path', ({ companyId, query }) => {
    const { include, path = '' } = query;
    const { groups } = readChart(db, {
      companyId,
      include,
      ...parse(reportPeriod, query),
      onlyResults: isRevenueOrExpense(path),
    });
    const group = findGroup(groups, path);
    return {
      transactions: [
        ...(group?.groups ?? []).map(({ id, name, path, ...sides }) => ({
          id,
          isAccount: false,
          accountGroup: name,
          path,
          ...toTotals(sides),
        })),
        ...(group?.accounts ?? []).map(({ id, name, ...sides }) => ({
          id,
          isAccount: true,
          accountGroup: '',
          account: { id, name },
          path: '',
          ...toTotals(sides),
        })),
      ],
      ...toTotals(group ?? { debit: 0, credit: 0 }),
    };
  });
};

const toTotals = ({ debit, credit }: Pick<ChartGroup, 'debit' | 'credit'>) => ({
  totalDebit: toRupees(debit),
  totalCredit: toRupees(credit),
});

const listEntries = ({ groups, accounts }: Pick<ChartGroup, 'groups' | 'accounts'>): Entry[] => [
  ...groups.map(({ name, path, debit, credit, ...parts }) => ({
    isAccount: false,
    accountGroup: name,
    path,
    secondary: listEntries(parts),
    debitAmount: toRupees(debit),
    creditAmount: toRupees(credit),
  })),
  ...accounts.map(({ id, name, debit, credit }) => ({
    isAccount: true,
    account: { name, accountId: id },
    accountGroup: '',
    path: '',
    secondary: [],
    debitAmount: toRupees(debit),
    creditAmount: toRupees(credit),
  })),
];

const findGroup = (groups: ChartGroup[], path: string): ChartGroup | undefined =>
  groups.find((group) => group.path === path) ?? groups.flatMap((group) => findGroup(group.groups, path) ?? []).at(0);
