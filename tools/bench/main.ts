import { rmSync } from 'node:fs';

import { measureApp } from './app';
import { fillBooks } from './largeBooks';
import { measureNeighbours } from './neighbours';
import { measureReports } from './reports';
import { measureSettlement } from './settlement';
import { measureUsers } from './users';
import { measureVoucher } from './voucher';

const VOUCHERS = Number(process.env.VOUCHERS || 100_000);

const print = (what: string, milliseconds: number, digits = 0) =>
  console.log(`  ${what.padEnd(42)} ${milliseconds.toFixed(digits).padStart(6)} ms`);

const measureCode = async () => {
  console.log('\nOne line of a voucher changed: calculation, state and totals together');
  for (const [what, milliseconds] of Object.entries(measureVoucher())) print(what, milliseconds, 2);

  console.log('\nOne more voucher settled by a receipt');
  print('of 1,000 open ones', measureSettlement(1000), 2);

  console.log(
    `\nA year of ${VOUCHERS.toLocaleString('en-IN')} vouchers in the local backend, 5,000 parties and 5,000 items`,
  );
  const books = fillBooks({ vouchers: VOUCHERS, parties: 5000, items: 5000, years: 1 });
  try {
    const { reports, bare } = await measureReports(books);
    for (const [report, milliseconds] of Object.entries(reports)) print(report, milliseconds);
    print('beside: the bare sum of its postings', bare);
    const { half, slowest } = await measureUsers(books);
    print('50 users at work, half of the calls', half);
    print('50 users at work, the slowest hundredth', slowest);

    console.log('\nThe longest wait for a small list while another user has');
    for (const [what, milliseconds] of Object.entries(await measureNeighbours(books))) print(what, milliseconds);
  } finally {
    rmSync(books.dataDir, { recursive: true, force: true });
  }
};

/** The only part that `npm run bench -- app` runs. */
const measureBrowser = async () => {
  console.log('\nFrom a tap to the changed screen, in the browser with the processor throttled 4 times');
  const books = fillBooks({ vouchers: 10_000, parties: 5000, items: 5000, years: 1 });
  try {
    await measureApp(books);
  } finally {
    rmSync(books.dataDir, { recursive: true, force: true });
  }
};

const main = async () => {
  if (process.argv[2] !== 'app') await measureCode();
  await measureBrowser();
};

void main();
