import { appendFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { Database } from '../../backend/database';
import { addItemGroup, itemGroupFields } from '../../backend/resources/itemGroups';
import { listBranches } from '../../backend/resources/branches';
import { addSampleVoucher, openBooks } from '../../backend/sample/vouchers';
import { createServer } from '../../backend/server';
import { parse } from '../../backend/validation';
import { Pavora } from '../../e2e/support/pavora';
import { envNames } from '../../e2e/support/servers';
import { drawPlainly, scrollThrough, showPlainRows, untilShown } from './inPage';
import { type LargeBooks, PASSWORD, PHONE } from './largeBooks';

const ROUNDS = 3;
const TIMEOUT = 10_000;
/** How many times slower a cheap phone is than this machine. */
const SLOWER = 4;

const BUSY_CUSTOMER = 'Shree Ganesh Traders 836';
const LARGE_CUSTOMER = 'Annapurna Agencies 1008';
const BIG = { lines: 200, openVouchers: 1000, groupItems: 1000 };

/** Adds records that the measured screens need and `addLargeCompany` does not create. */
const addBigRecords = ({ dataDir, companyId }: LargeBooks) => {
  const db = new Database(dataDir);
  db.transaction(() => {
    const books = openBooks(db, companyId);
    const [branch] = listBranches(db, companyId);
    const { userId } = db.get<{ userId: string }>('SELECT id AS userId FROM users')!;
    const codes = Object.keys(books.items);
    const sell = (party: string, lines: number) => {
      const items = Object.fromEntries(codes.slice(0, lines).map((code) => [code, 2]));
      addSampleVoucher(books, userId, { type: 'sales', party, items }, branch, new Date().toISOString());
    };
    for (let count = 0; count < BIG.openVouchers; count += 1) sell(BUSY_CUSTOMER, 1);
    sell(LARGE_CUSTOMER, BIG.lines);
    const group = { name: 'Woollens', hsn: '6301', taxPercentage: 5, isBasicGroup: true };
    const groupId = addItemGroup(db, companyId, parse(itemGroupFields, group));
    db.run('UPDATE items SET itemGroupId = ? WHERE companyId = ? AND id % 5 = 0', [groupId, companyId]);
  });
  db.close();
};

/** The milliseconds that the backend has spent in its database. */
let queries = 0;

const countQueries = () => {
  for (const name of ['all', 'run', 'insert'] as const) {
    const call: (...parameters: never[]) => unknown = Database.prototype[name];
    Object.defineProperty(Database.prototype, name, {
      value(...parameters: never[]) {
        const started = performance.now();
        try {
          return call.apply(this, parameters);
        } finally {
          queries += performance.now() - started;
        }
      },
    });
  }
};

const median = (numbers: number[]) => [...numbers].sort((a, b) => a - b)[Math.floor(numbers.length / 2)];

type Figures = Record<'shown' | 'queries' | 'plain', number>;

/** Walks through the app as its user would, and measures on the way. */
class Journey {
  readonly steps = new Map<string, Figures[]>();

  constructor(private readonly page: Page) {}

  /** Measures the time from the tap or keystroke in `act` until the screen shows `text`. */
  async measure(what: string, text: string, act: () => Promise<unknown>) {
    await this.rest();
    queries = 0;
    const waiting = this.page.evaluate(untilShown, text);
    await act();
    const shown = await waiting;
    const figures = { shown, queries, plain: await this.page.evaluate(drawPlainly) };
    this.steps.set(what, [...(this.steps.get(what) ?? []), figures]);
  }

  /** Lets the last step finish, so that its work does not count for the next one. */
  private rest = () => this.page.waitForLoadState('networkidle').then(() => this.page.waitForTimeout(500));

  press = (name: string | RegExp) =>
    this.page.getByRole('button', { name, exact: true }).filter({ visible: true }).first().click();

  tab = (name: string) => this.page.getByRole('tab', { name }).click();

  fill = (name: string, text: string) =>
    this.page.getByRole('textbox', { name, exact: true }).filter({ visible: true }).fill(text);

  choose = async (field: string, option: string) => {
    await this.page.getByRole('combobox', { name: field }).click();
    await this.page.getByRole('option', { name: option, exact: true }).click();
  };

  back = async () => {
    await this.rest();
    await this.press('Back');
  };

  async parties() {
    await this.measure('parties, first page', LARGE_CUSTOMER, () => this.tab('Parties'));
    await this.press('Search');
    const search = this.page.getByPlaceholder('Enter Party Name...');
    await this.measure('parties searched, 500 ms of it a pause', 'Kaveri Agencies', () => search.fill('kaveri'));
    await this.back();
  }

  async largeVoucher(quantity: number) {
    const { page, press } = this;
    await this.tab('Vouchers');
    await this.measure('vouchers, first page', 'SA-', () => press(/^Sales \(/));
    await this.measure(`voucher of ${BIG.lines} lines opened`, 'Total Amount', () =>
      press(new RegExp(`^${LARGE_CUSTOMER}`)),
    );
    await press('Edit');
    await this.measure('its lines', 'Cotton Saree 1', () => press(/^Total Lines/));
    await press(/^1\)/);
    await this.fill('Quantity', String(quantity));
    await this.measure('one quantity changed', `+${11.25 * quantity}(GST`, () => press('UPDATE'));
    await press('DONE');
    const total = /Total Amount:\s*Rs\.([\d.]+)/.exec(await page.locator('body').innerText())![1];
    await this.measure('saved, and in the list', `(Rs.${Number(total)})`, () => press('UPDATE'));
    await this.back();
  }

  async settlement() {
    const { press } = this;
    await this.tab('Vouchers');
    await press(/^Receipt \(/);
    await press('Create voucher');
    await press('+ add Particulars');
    await this.choose('Payment Method', 'Against Voucher');
    await press(/^Account/);
    await this.fill('Enter Account Name', BUSY_CUSTOMER);
    await press(new RegExp(`^${BUSY_CUSTOMER}`));
    await this.fill('Amount Paid', '50000');
    await press('No Voucher Settled. Settle Now');
    await this.page.getByText('SA-').first().waitFor();
    await this.page.evaluate(scrollThrough);
    await this.rest();
    // Taps a row that is in view. Scrolling to another one would move the list under the tap.
    await this.page.mouse.click(196, 400);
    await this.measure(`one settled, ${BIG.openVouchers} open on the account`, 'Rs. 49852.00', () => press('DONE'));
  }

  async items(tax: string) {
    const { press } = this;
    await this.tab('Items');
    await press('Select Group');
    await this.measure('items of a group, first page', 'Dupatta 4990', () => press(/^Woollens/));
    await press('Edit Woollens');
    await press(/^Tax Percentage/);
    await press(tax);
    const what = `group of ${BIG.groupItems} items gets another rate`;
    await this.measure(what, 'updated Successfully', () => press('UPDATE'));
    await this.page.getByRole('button', { name: 'Edit Woollens' }).waitFor();
    await this.back();
    await press('Filter');
    await press('Select Item Group');
    await press(/^Woollens-/);
    await press('DONE');
    await this.measure('items filtered', 'Dupatta 4990', () => press('APPLY'));
    await press('Filter (applied)');
    await this.measure('items, first page', 'Bedsheet 4999', () => press('RESET'));
  }

  /** Prints what has been measured since the last time. */
  print() {
    for (const [what, rounds] of this.steps) {
      const middle = (figure: keyof Figures) => median(rounds.map((figures) => figures[figure])).toFixed(0);
      const bare = `queries ${middle('queries')} ms, plain text ${middle('plain')} ms`;
      console.log(`  ${what.padEnd(42)} ${middle('shown').padStart(6)} ms   ${bare}`);
    }
    this.steps.clear();
  }

  async scroll(what: string) {
    const { page } = this;
    const devtools = await page.context().newCDPSession(page);
    const look = async () => {
      await devtools.send('HeapProfiler.collectGarbage');
      const { usedSize } = await devtools.send('Runtime.getHeapUsage');
      return { heap: usedSize / 2 ** 20, elements: await page.locator('*').count() };
    };
    await this.rest();
    const before = await look();
    const { dropped, seconds, pixels } = await page.evaluate(scrollThrough);
    const after = await look();
    const frames = `${(100 * dropped).toFixed(0).padStart(6)} % of the frames dropped`;
    const way = `${Math.round(pixels / 1000)},000 pixels in ${seconds.toFixed(0)} s`;
    const memory = `${before.heap.toFixed(0)} to ${after.heap.toFixed(0)} MB`;
    console.log(`  ${what.padEnd(42)} ${frames}, ${way}, ${before.elements} to ${after.elements} elements, ${memory}`);
  }
}

/** Walks through the built app in a browser with a slow processor, and prints what a user waits for. */
export const measureApp = async (books: LargeBooks) => {
  addBigRecords(books);
  countQueries();
  const terminal = join(books.dataDir, 'terminal.txt');
  const log = (line: string) => appendFileSync(terminal, `${line}\n`);
  const server = createServer({ dataDir: books.dataDir, staticDir: 'dist/web', log });
  process.env[envNames.main] = await server.listen({ host: '127.0.0.1', port: 0 });
  process.env[envNames.terminal] = terminal;
  const browser = await chromium.launch({ executablePath: process.env.PAVORA_CHROMIUM || undefined });
  try {
    const context = await browser.newContext({ viewport: { width: 393, height: 852 }, hasTouch: true });
    // tsx adds calls of `__name` to functions. Some of them run in the page, where `__name` does not exist.
    await context.addInitScript('globalThis.__name = (named) => named');
    const page = await context.newPage();
    page.setDefaultTimeout(TIMEOUT);
    const pavora = new Pavora(page);
    await pavora.signIn(PHONE);
    await pavora.openCompany('Large Company', PASSWORD);
    const devtools = await context.newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });

    const journey = new Journey(page);
    for (let round = 0; round < ROUNDS; round += 1) {
      await journey.largeVoucher(100 + round);
      await journey.parties();
      await journey.items(['GST 12%', 'GST 18%', 'GST 5%'][round % 3]);
    }
    journey.print();

    await page.evaluate(showPlainRows, 5000);
    await journey.scroll('scrolling down 5,000 rows of plain text');
    await page.evaluate(() => document.querySelector('#plain')?.remove());
    await journey.tab('Items');
    await journey.scroll('scrolling down 5,000 items');
    await journey.tab('Parties');
    await journey.scroll('scrolling down 5,000 parties');
    await journey.tab('Vouchers');
    await journey.press(/^Sales \(/);
    await journey.scroll('scrolling down the sales vouchers');
    await journey.back();
    await journey.settlement();
    journey.print();
  } finally {
    await browser.close();
    await server.close();
  }
};
