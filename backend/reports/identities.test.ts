import { sumBy } from 'es-toolkit';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { Database } from '../database';
import { isRevenueOrExpense } from '../ledger';
import { addLargeCompany } from '../sample/largeCompany';
import { type Reply, type Send, startBackend } from '../testing';

const backend = startBackend();
afterAll(backend.stop);

type Record = Reply['body'];

/** A company with three years of vouchers of all types. Half of its estimations have been converted. */
let company: Send;
beforeAll(async () => {
  const { user, userId } = await backend.signIn();
  const db = new Database(backend.dataDir);
  const companyId = addLargeCompany(db, userId, 'secret', { vouchers: 700, parties: 12, items: 6 });
  db.run(
    `UPDATE vouchers SET convertedTo = (SELECT id FROM vouchers WHERE type = 'sales' LIMIT 1)
     WHERE type = 'sestimation' AND number % 2`,
  );
  db.close();
  const opened = await user('POST', `/i-users/${userId}/companies/${companyId}/login?access_token=`, {
    password: 'secret',
  });
  company = backend.as(opened.body.accessToken.id, companyId);
});

const read = async (path: string) => {
  const { status, body } = await company('GET', path);
  expect(status, body.error?.message).toBe(200);
  return body;
};

/** Reads all pages of a report and joins their rows. */
const readAll = async (pathOf: (page: number) => string, rowsOf: (body: Record) => Record[]) => {
  const first = await read(pathOf(1));
  const rows = rowsOf(first);
  for (let page = 2; page <= first.totalPages; page += 1) rows.push(...rowsOf(await read(pathOf(page))));
  return { first, rows };
};

const paise = (rupees: number) => Math.round(rupees * 100);
const sum = (rows: Record[], figure: string) => sumBy(rows, (row) => paise(row[figure]));
const isStock = ({ accountGroup }: Record) => accountGroup === 'Closing Stock';
/** The accounts in all groups. The closing stock has items instead. */
const leaves = (nodes: Record[]): Record[] =>
  nodes
    .filter((node) => !isStock(node))
    .flatMap((node) => (Array.isArray(node.secondary) ? leaves(node.secondary) : node));

const DAY = 24 * 3_600_000;
const daysAgo = (days: number) => new Date(Date.now() - days * DAY).toISOString();
/** Consecutive periods, which begin and end in the middle of a month. */
const periods = [
  [1100, 700],
  [700, 333],
  [333, -1],
].map(([from, to]) => ({ start: daysAgo(from), end: new Date(Date.parse(daysAgo(to)) - 1).toISOString() }));

test.each(['', 'estimation', 'estimation,challan'])(
  'the reports agree with each other when requested with include="%s"',
  async (include) => {
    let reserves = 0;
    for (const { start, end } of periods) {
      const query = `startTime=${start}&endTime=${end}&include=${include}`;
      const sheet = await read(`~/reports/balance-sheet?${query}`);
      const result = await read(`~/reports/profit-loss?${query}`);
      const balances = await read(`~/reports/trial-balance?${query}`);

      expect(sheet.totalAssets).toBe(sheet.totalLiabilities);
      expect(balances.totalDebit).toBe(balances.totalCredit);
      expect(sum(sheet.assets, 'totalValue')).toBe(paise(sheet.totalAssets));

      const find = (name: string) => sheet.liabilities.find((node: Record) => node.accountGroup === name);
      expect(find('Profit & Loss A/C')).toEqual(result.netProfitOrLoss);
      const net = paise(result.indirectRevenuesTotal) - paise(result.indirectExpensesTotal);
      expect(paise(result.netProfitOrLoss.totalValue)).toBe(net);
      // The profit of a period is added to the reserves of the next one.
      expect(paise(find('Reserves & Surplus')?.totalValue ?? 0)).toBe(reserves);
      reserves += net;

      // Each account has the same balance here as in its own statement, which lists the vouchers.
      const known = leaves([...sheet.assets, find('Current Liabilities')]);
      expect(known.length).toBeGreaterThan(10);
      for (const { id, totalDebit, totalCredit } of known) {
        const { data } = await read(
          `~/accounts/${id}/statement/page/1?startDate=${start}&endDate=${end}&include=${include}`,
        );
        const { balance, isBalanceDebit } = data.closingBalanceSummary;
        expect(isBalanceDebit ? balance : -balance).toBe(totalDebit - totalCredit);
      }
      const { directRevenues, directExpenses, indirectExpenses } = result;
      for (const { id, totalDebit, totalCredit } of leaves([
        ...directRevenues,
        ...directExpenses,
        ...indirectExpenses,
      ])) {
        const { data } = await read(
          `~/accounts/${id}/statement/page/1?startDate=${start}&endDate=${end}&include=${include}`,
        );
        const { debit, credit } = data.closingBalanceSummary;
        expect(paise(debit) - paise(credit)).toBe(paise(totalDebit) - paise(totalCredit));
      }
      for (const { path, accountGroup, totalDebit, totalCredit } of balances.transactions) {
        const group = await read(`~/reports/account-group/path?${query}&path=${path}`);
        expect([group.totalDebit, group.totalCredit], accountGroup).toEqual([totalDebit, totalCredit]);
        expect(sum(group.transactions, 'totalDebit')).toBe(paise(totalDebit));
      }
    }
  },
);

test.each(['all', 'receipt', 'sales'])('day book and all accounts add up to their totals (type=%s)', async (type) => {
  const [, { start, end }] = periods;
  const query = `startTime=${start}&endTime=${end}&type=${type}&include=challan`;
  const book = await readAll(
    (page) => `~/reports/day-book/page/${page}?${query}`,
    ({ data }) => data.accountStatement,
  );
  expect(book.rows.length).toBeGreaterThan(40);
  expect(sum(book.rows, 'debit')).toBe(paise(book.first.data.totalDebit));
  expect(sum(book.rows, 'credit')).toBe(paise(book.first.data.totalCredit));
  const accounts = await readAll(
    (page) => `~/reports/ledger-wise/page/${page}?${query}`,
    ({ data }) => data.transactions,
  );
  expect(sum(accounts.rows, 'totalDebit')).toBe(paise(accounts.first.data.totalDebit));
  expect(sum(accounts.rows, 'totalCredit')).toBe(paise(accounts.first.data.totalCredit));
});

test('each statement opens with the closing balance of the last one, and its pages, months and branches add up', async () => {
  const branches = await read('~/i-branches');
  const signed = ({ balance, isBalanceDebit }: Record) => paise(isBalanceDebit ? balance : -balance);
  const accounts = (await read('~/accounts')).filter(
    ({ debitAmount, creditAmount }: Record) => debitAmount + creditAmount,
  );
  for (const { id, name, path } of accounts) {
    let closing: Record;
    for (const { start, end } of periods) {
      const { first, rows } = await readAll(
        (page) => `~/accounts/${id}/statement/page/${page}?startDate=${start}&endDate=${end}`,
        ({ data }) => data.statement,
      );
      const { openingBalanceSummary: opened, closingBalanceSummary: closed } = first.data;
      // Revenues and expenses start at 0 in each financial year.
      if (closing && !isRevenueOrExpense(path))
        expect([opened.balance, opened.isBalanceDebit], name).toEqual([closing.balance, closing.isBalanceDebit]);
      closing = closed;
      expect([sum(rows, 'debit'), sum(rows, 'credit')], name).toEqual([paise(closed.debit), paise(closed.credit)]);
      if (rows.length) expect(rows.at(-1)!.balance, name).toBe(closed.balance);
      let ofBranches = 0;
      for (const branch of branches) {
        const query = `startDate=${start}&endDate=${end}&branches=${branch.id}`;
        ofBranches += signed((await read(`~/accounts/${id}/statement/page/1?${query}`)).data.closingBalanceSummary);
      }
      expect(ofBranches, name).toBe(signed(closed));

      const year = await read(`~/reports/accounts/${id}/year-breakup?startTime=${start}&endTime=${end}`);
      expect([year.totalDebit, year.totalCredit]).toEqual([closed.debit, closed.credit]);
      expect([sum(year.months, 'debit'), sum(year.months, 'credit')]).toEqual([
        paise(closed.debit),
        paise(closed.credit),
      ]);
      expect(year.months.at(-1)?.closingBalance ?? year.closingBalance, name).toBe(year.closingBalance);
    }
  }
});

test('the stock of an item follows from its movements, and all items together make up the closing stock', async () => {
  const { data: items } = await read('~/items/page/1?isBasicType=all');
  const worth: { [name: string]: number }[] = periods.map(() => ({}));
  for (const { id, name } of items) {
    let stock: number | undefined;
    for (const [index, { start, end }] of periods.entries()) {
      const query = `startDate=${start}&endDate=${end}&include=estimation,challan`;
      const { first, rows } = await readAll(
        (page) => `~/reports/inventory/${id}/statement/page/${page}?${query}`,
        ({ data }) => data.statement,
      );
      const { openingBalance, inwards, outwards, closingBalance } = first.data.total;
      expect(openingBalance.qtySum + inwards.qtySum - outwards.qtySum).toBe(closingBalance.qtySum);
      if (stock !== undefined) expect(openingBalance.qtySum).toBe(stock);
      stock = closingBalance.qtySum;
      if (closingBalance.lineAmountSum) worth[index][name] = closingBalance.lineAmountSum;
      expect(sumBy(rows, (row) => row.inwards.qtySum - row.outwards.qtySum)).toBe(inwards.qtySum - outwards.qtySum);
      expect(rows.at(-1)?.closingBalance).toEqual(closingBalance);
      const { monthly, total } = await read(`~/reports/inventory/${id}/monthly?${query}`);
      expect(total).toEqual(first.data.total);
      expect(sumBy(monthly, (month: Record) => month.outwards.qtySum)).toBe(outwards.qtySum);
    }
    expect((await read(`~/items/${id}/quantity`)).qtySum).toBe(stock);
  }
  for (const [index, { start, end }] of periods.entries()) {
    const { assets } = await read(
      `~/reports/balance-sheet?startTime=${start}&endTime=${end}&include=estimation,challan`,
    );
    const { secondary, totalValue } = assets.find(isStock);
    expect(Object.fromEntries(secondary.map((item: Record) => [item.secondary, item.totalValue]))).toEqual(
      worth[index],
    );
    expect(paise(totalValue)).toBe(sumBy(Object.values(worth[index]), paise));
  }
});
