import { sumBy } from 'es-toolkit';

import { toRupees } from '../money';
import type { Resource } from '../routes';
import { parse, reportPeriod } from '../validation';
import { type ChartAccount, type ChartGroup, CLOSING_STOCK, EARLIER_RESULTS, readChart } from './chart';

/** A group or an account. `secondary` holds the entries of a group, or the name of an account. */
interface Node {
  id: string;
  accountGroup: string;
  path: string;
  secondary: Node[] | string;
  totalValue: number;
  totalDebit: number;
  totalCredit: number;
}

/** The side that counts as positive: debits for assets and expenses, credits for liabilities and revenues. */
type Side = 'debit' | 'credit';

const liabilities = ['capital-account', EARLIER_RESULTS, 'loans', 'current-liabilities'];
const assets = ['fixed-assets', 'current-assets', CLOSING_STOCK];
const results = ['direct-revenues', 'direct-expenses', 'indirect-revenues', 'indirect-expenses'];

export const financialStatements: Resource = ({ company }, { db }) => {
  company.get('~/reports/balance-sheet', ({ companyId, query }) => {
    const request = { companyId, include: query.include, ...parse(reportPeriod, query), withClosingStock: true };
    const { groups, openingBalanceDiff } = readChart(db, request);
    const sheet = {
      liabilities: [...pickGroups(groups, liabilities).map((group) => toNode(group, 'credit')), toResult(groups)],
      assets: pickGroups(groups, assets).map((group) => toNode(group, 'debit')),
    };
    // If the opening balances of both sides differ, the smaller one gets the difference, so that the sheet balances.
    if (openingBalanceDiff > 0) sheet.assets.push(toDifference(openingBalanceDiff));
    if (openingBalanceDiff < 0) sheet.liabilities.push(toDifference(-openingBalanceDiff));
    return {
      ...sheet,
      totalLiabilities: sumOf(sheet.liabilities),
      totalAssets: sumOf(sheet.assets),
      openingBalanceDiff: toRupees(openingBalanceDiff),
    };
  });

  company.get('~/reports/profit-loss', ({ companyId, query }) => {
    const request = {
      companyId,
      include: query.include,
      ...parse(reportPeriod, query),
      withClosingStock: true,
      onlyResults: true,
    };
    const { groups } = readChart(db, request);
    const directExpenses = listParts(groups, 'direct-expenses', 'debit');
    const indirectExpenses = listParts(groups, 'indirect-expenses', 'debit');
    const directRevenues = listParts(groups, 'direct-revenues', 'credit');
    const indirectRevenues = listParts(groups, 'indirect-revenues', 'credit');
    return {
      directExpenses,
      indirectExpenses,
      directRevenues,
      indirectRevenues,
      // The app shows the totals of indirect expenses and revenues as the totals of all expenses and revenues.
      directExpensesTotal: sumOf(directExpenses),
      indirectExpensesTotal: sumOf([...directExpenses, ...indirectExpenses]),
      directRevenuesTotal: sumOf(directRevenues),
      indirectRevenuesTotal: sumOf([...directRevenues, ...indirectRevenues]),
      netProfitOrLoss: toResult(groups),
    };
  });
};

const pickGroups = (groups: ChartGroup[], paths: string[]): ChartGroup[] =>
  paths.flatMap((path) => groups.filter((group) => group.path === path));

/** Adds up rupees as whole paise, because sums of decimal fractions are inexact. */
const sumOf = (nodes: Node[]): number => toRupees(sumBy(nodes, ({ totalValue }) => Math.round(totalValue * 100)));

const amountsOf = ({ debit, credit }: Pick<ChartAccount, Side>, side: Side) => ({
  totalValue: toRupees(side === 'debit' ? debit - credit : credit - debit),
  totalDebit: toRupees(debit),
  totalCredit: toRupees(credit),
});

const toNode = (group: ChartGroup, side: Side): Node => {
  const { id, name, path, groups, accounts } = group;
  const below = groups.map((entry) => toNode(entry, side));
  const own = accounts.map((account) => ({
    id: account.id,
    accountGroup: '',
    path,
    secondary: account.name,
    ...amountsOf(account, side),
  }));
  return { id, accountGroup: name, path, secondary: [...below, ...own], ...amountsOf(group, side) };
};

/**
 * The subgroups of a top-level group. Accounts that are directly in the group become one more subgroup of the same
 * name.
 */
const listParts = (groups: ChartGroup[], path: string, side: Side): Node[] =>
  pickGroups(groups, [path]).flatMap((group) => {
    const { accounts } = group;
    const own = { ...group, groups: [], debit: sumBy(accounts, ({ debit }) => debit) };
    own.credit = sumBy(accounts, ({ credit }) => credit);
    return [...group.groups, ...(accounts.length ? [own] : [])].map((part) => toNode(part, side));
  });

/** The profit or loss as a group. The app recognises it by its name, and lists its entries below it. */
const toResult = (groups: ChartGroup[]): Node => {
  const parts = pickGroups(groups, results);
  const sides = { debit: sumBy(parts, ({ debit }) => debit), credit: sumBy(parts, ({ credit }) => credit) };
  return {
    id: 'profit-and-loss',
    accountGroup: 'Profit & Loss A/C',
    path: 'profit-and-loss',
    secondary: parts.map((group) => toNode(group, 'credit')),
    ...amountsOf(sides, 'credit'),
  };
};

const toDifference = (paise: number): Node => ({
  id: 'opening-balances',
  accountGroup: 'Difference in Opening Balances',
  path: 'opening-balances',
  secondary: [],
  totalValue: toRupees(paise),
  totalDebit: 0,
  totalCredit: 0,
});
