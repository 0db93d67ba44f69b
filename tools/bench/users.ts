import { Database } from '../../backend/database';
import { financialYear } from '../../backend/financialYear';
import type { LargeBooks } from './largeBooks';
import { serve } from './serve';

const USERS = 50;
const SECONDS = 30;

type Call = [path: string, method?: 'POST', body?: string];

const pickRandom = <Entry>(entries: readonly Entry[]): Entry => entries[Math.floor(Math.random() * entries.length)];

/** The requests that the app sends in everyday use, each about as often as the app does. */
const prepareCalls = ({ dataDir, companyId }: LargeBooks): (() => Call)[] => {
  const db = new Database(dataDir);
  const sales = db.all<Record<'id' | 'branchId' | 'record', string>>(
    "SELECT id, branchId, record FROM vouchers WHERE companyId = ? AND type = 'sales' ORDER BY rowid DESC LIMIT 500",
    [companyId],
  );
  const accounts = db.all<{ id: string }>('SELECT id FROM accounts WHERE companyId = ?', [companyId]);
  db.close();
  const { startDate, endDate } = financialYear();
  const year = `startDate=${startDate}&endDate=${endDate}`;
  const kinds: [number, () => Call][] = [
    [
      6,
      () => [
        `vouchers/${pickRandom(['sales', 'purchase', 'receipt', 'credit'])}/page/${pickRandom([1, 1, 2])}?${year}`,
      ],
    ],
    [3, () => [`vouchers/types?${year}`]],
    [3, () => [`vouchers/search3?searchString=${pickRandom(['ka', 'kaveri', 'SA-12', 'traders 4', 'nobody'])}`]],
    [3, () => [`businesses/page/1?searchText=${pickRandom(['', 'om'])}`]],
    [2, () => [`accounts/page/1?searchText=${pickRandom(['', 'rent'])}`]],
    [3, () => [`accounts/${pickRandom(accounts).id}/statement/page/1?${year}&statementType=all-unreconciled`]],
    [2, () => [`vouchers/${pickRandom(sales).id}`]],
    [2, () => [`items/page/1?isBasicType=all&includeCurrentQtyToList=true`]],
    [2, () => [`i-branches/${pickRandom(sales).branchId}/vouchers/sales`, 'POST', pickRandom(sales).record]],
  ];
  return kinds.flatMap(([share, make]) => Array<() => Call>(share).fill(make));
};

/** 50 users send one request a second each. Returns the median and the 99th percentile, in milliseconds. */
export const measureUsers = async (books: LargeBooks): Promise<{ half: number; slowest: number }> => {
  const calls = prepareCalls(books);
  const { address, stop } = await serve(books);
  const times: number[] = [];
  const ask = async () => {
    const [path, method, body] = pickRandom(calls)();
    const headers = { authorization: books.token, ...(body && { 'content-type': 'application/json' }) };
    const started = performance.now();
    const reply = await fetch(`${address}/api/i-companies/${books.companyId}/${path}`, { method, body, headers });
    await reply.text();
    times.push(performance.now() - started);
    if (!reply.ok) throw new Error(`${path} answered ${reply.status}`);
  };
  const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
  try {
    for (let round = 0; round < 2 * USERS; round += 1) await ask();
    times.length = 0;
    const asked: Promise<void>[] = [];
    // Sends requests at even intervals without waiting for replies, so that a slow request does not delay the others.
    for (let request = 0; request < USERS * SECONDS; request += 1) {
      asked.push(ask());
      await pause(1000 / USERS);
    }
    await Promise.all(asked);
  } finally {
    stop();
  }
  times.sort((a, b) => a - b);
  return { half: times[Math.floor(times.length / 2)], slowest: times[Math.floor(times.length * 0.99)] };
};
