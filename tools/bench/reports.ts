import { Database } from '../../backend/database';
import { createServer } from '../../backend/server';
import type { LargeBooks } from './largeBooks';

const ROUNDS = 9;
const DAY = 24 * 3_600_000;

const median = async (act: () => unknown): Promise<number> => {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    const started = performance.now();
    await act();
    times.push(performance.now() - started);
  }
  return times.sort((a, b) => a - b)[Math.floor(ROUNDS / 2)];
};

/** Milliseconds for each report over the last year and, for comparison, for a plain SQL sum of that year's postings. */
export const measureReports = async ({ dataDir, companyId, token }: LargeBooks) => {
  const start = new Date(Date.now() - 365 * DAY).toISOString();
  const end = new Date().toISOString();
  const db = new Database(dataDir);
  const bare = await median(() =>
    db.all(
      `SELECT p.accountId, sum(p.debit), sum(p.credit) FROM vouchers v JOIN postings p ON p.voucherId = v.id
       WHERE v.companyId = ? AND v.issueDate BETWEEN ? AND ? GROUP BY p.accountId`,
      [companyId, start, end],
    ),
  );
  const { account } = db.get<{ account: string }>(
    "SELECT id AS account FROM accounts WHERE companyId = ? AND name = 'Sales Account'",
    [companyId],
  )!;
  const { item } = db.get<{ item: number }>('SELECT min(itemId) AS item FROM voucherLines')!;
  db.close();

  const paths = {
    'balance sheet': 'balance-sheet?',
    'profit and loss': 'profit-loss?',
    'trial balance': 'trial-balance?',
    'group of the trial balance': 'account-group/path?path=current-assets/sundry-debtors',
    'busiest account by month': `accounts/${account}/year-breakup?`,
    'day book': 'day-book/page/1?type=all',
    'all accounts': 'ledger-wise/page/1?type=all',
    'statement of the busiest item': `inventory/${item}/statement/page/1?`,
    'busiest item by month': `inventory/${item}/monthly?`,
  };
  const server = createServer({ dataDir, log: () => {} });
  const period = `startTime=${start}&endTime=${end}&startDate=${start}&endDate=${end}&include=estimation,challan`;
  const reports: Record<string, number> = {};
  for (const [name, path] of Object.entries(paths)) {
    reports[name] = await median(async () => {
      const url = `/api/i-companies/${companyId}/reports/${path}&${period}`;
      const { statusCode } = await server.inject({ url, headers: { authorization: token } });
      if (statusCode !== 200) throw new Error(`${name} answered ${statusCode}`);
    });
  }
  await server.close();
  return { reports, bare };
};
