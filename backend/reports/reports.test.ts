import { afterAll, beforeAll, expect, test } from 'vitest';

import { financialYear } from '../financialYear';
import { type Reply, startBackend } from '../testing';
import { openShop } from '../vouchers/testing';

const backend = startBackend();
afterAll(backend.stop);

type Record = Reply['body'];

/**
 * A shop that joined Pavora on 1 April 2026. Its bills are those of `openShop`: 5 % GST on goods and freight, with a
 * freight of 10 and a tip of 2 on the account "Other Charges".
 *
 * | opening balances     |     debit |    credit |
 * |----------------------|-----------|-----------|
 * | Capital              |           | 50,000.00 |
 * | Furniture            | 25,000.00 |           |
 * | Till                 | 20,000.00 |           |
 * | Rent                 |  3,000.00 |           |
 * | Meera Stores         |  8,000.00 |           |
 * | Jain Mills           |           |  5,000.00 |
 *
 * | vouchers             | party    | goods | Other Charges |   GST |
 * |----------------------|----------|-------|---------------|-------|
 * | SA-1 10 Feb 2026     |   317.00 | 290.00 |        12.00 | 15.00 |
 * | SA-2  2 May 2026     | 1,052.00 | 990.00 |        12.00 | 50.00 |
 * | PU-1 31 May 2026     |   527.00 | 490.00 |        12.00 | 25.00 |
 * | SE-1  4 June 2026    |   212.00 | 190.00 |        12.00 | 10.00 |
 *
 * Each bill is for two shirts. Two more were sold than bought, so the closing stock is two short, at 245.00 each.
 *
 * On 5 June Meera Stores pays 500.00 in cash. On 6 June 200.50 of rent are paid in cash.
 */
let shop: Awaited<ReturnType<typeof openShop>>;
const ids: { [name: string]: string } = {};
beforeAll(async () => {
  shop = await openShop(backend);
  const { company, bill, money, save, accounts } = shop;
  const { body: groups } = await company('GET', '~/account-groups');
  const open = async (name: string, path: string, balance: number, isDebit: boolean) => {
    const accountGroupId = groups.find((group: Record) => group.path === path).id;
    const account = { name, accountGroupId, balance, isDebit, balanceDate: '2026-04-01' };
    ids[name] = (await company('POST', '~/accounts', account)).body.id;
  };
  await open('Capital', 'capital-account', 50_000, false);
  await open('Furniture', 'fixed-assets', 25_000, true);
  await open('Till', 'current-assets/cash-in-hand', 20_000, true);
  await open('Rent', 'indirect-expenses', 3_000, true);
  const addParty = async (name: string, relationType: string, balance: number) => {
    const party = {
      businessData: { name, relationType, gstBusinessType: 'regular', city: 'Pune', state: 'Maharashtra' },
      accountData: { balance, isDebit: relationType === 'customer', balanceDate: '2026-04-01' },
      primaryContactData: { name },
    };
    const { id } = (await company('POST', '~/business-profile', party)).body;
    const { body: saved } = await company('GET', `~/businesses/${id}`);
    ids[name] = saved.refAccountId;
    return saved;
  };
  const customer = await addParty('Meera Stores', 'customer', 8_000);
  const vendor = await addParty('Jain Mills', 'vendor', 5_000);

  await save('sales', { ...bill(290, customer), issueDate: '2026-02-10' });
  await save('sales', { ...bill(990, customer), issueDate: '2026-05-02' });
  await save('purchase', { ...bill(490, vendor), issueDate: '2026-05-31T18:29:59.999Z' });
  await save('sestimation', { ...bill(190, customer), issueDate: '2026-06-04' });
  await save('receipt', { ...money(customer, [], 0, 500), issueDate: '2026-06-05' });
  await save('journal', {
    issueDate: '2026-06-06',
    accountList: [
      { refAccountId: ids.Rent, debitAmount: 200.5 },
      { refAccountId: accounts.cash.id, creditAmount: 200.5 },
    ],
  });
});

const year = (start: number) => `startTime=${start}-03-31T18:30:00.000Z&endTime=${start + 1}-03-31T18:29:59.999Z`;
const read = async (path: string) => {
  const { status, body } = await shop.company('GET', `~/reports/${path}`);
  expect(status, body.error?.message).toBe(200);
  return body;
};

/** A part of a sheet as nested objects: "name amount" for each group, and the amount of each account. */
const outline = (nodes: Record[]): object =>
  Object.fromEntries(
    nodes.map(({ accountGroup, secondary, totalValue }) => [
      accountGroup ? `${accountGroup} ${totalValue}` : secondary,
      accountGroup ? outline(secondary) : totalValue,
    ]),
  );

test('balance sheet and profit and loss list the accounts and their amounts by group', async () => {
  const sheet = await read(`balance-sheet?${year(2026)}`);
  const result = {
    'Direct Revenues 500': { 'Sales Accounts 990': { 'Sales Account': 990 }, 'Closing Stock -490': { Shirt: -490 } },
    'Direct Expenses -490': { 'Purchase Accounts -490': { 'Purchase Account': -490 } },
    'Indirect Expenses -3200.5': { Rent: -3200.5 },
  };
  expect(outline(sheet.liabilities)).toEqual({
    'Capital Account 50000': { Capital: 50_000 },
    // The sale of February, with its freight and tip.
    'Reserves & Surplus 302': {
      'Direct Revenues 290': { 'Sales Accounts 290': { 'Sales Account': 290 } },
      'Indirect Expenses 12': { 'Other Charges': 12 },
    },
    'Current Liabilities 5567': {
      'Sundry Creditors 5527': { 'Jain Mills': 5_527 },
      'Duties & Taxes 40': { GST: 40 },
    },
    'Profit & Loss A/C -3190.5': result,
    'Difference in Opening Balances 1000': {},
  });
  expect(outline(sheet.assets)).toEqual({
    'Fixed Assets 25000': { Furniture: 25_000 },
    'Current Assets 29168.5': {
      'Cash-in-Hand 20299.5': { Cash: 299.5, Till: 20_000 },
      'Sundry Debtors 8869': { 'Meera Stores': 8_869 },
    },
    'Closing Stock -490': { Shirt: -490 },
  });
  expect(sheet).toMatchObject({ totalLiabilities: 53_678.5, totalAssets: 53_678.5, openingBalanceDiff: -1_000 });

  const statement = await read(`profit-loss?${year(2026)}`);
  expect(outline(statement.directRevenues)).toEqual({
    'Sales Accounts 990': { 'Sales Account': 990 },
    'Closing Stock -490': { Shirt: -490 },
  });
  expect(outline(statement.directExpenses)).toEqual({ 'Purchase Accounts 490': { 'Purchase Account': 490 } });
  expect(outline(statement.indirectExpenses)).toEqual({ 'Indirect Expenses 3200.5': { Rent: 3200.5 } });
  expect(statement).toMatchObject({
    directRevenuesTotal: 500,
    directExpensesTotal: 490,
    indirectRevenues: [],
    indirectRevenuesTotal: 500,
    indirectExpensesTotal: 3690.5,
  });
  expect(outline([statement.netProfitOrLoss])).toEqual({ 'Profit & Loss A/C -3190.5': result });
});

test('estimations count only in reports that ask for them', async () => {
  const statement = await read(`profit-loss?${year(2026)}&include=estimation,challan`);
  expect(outline(statement.directRevenues)).toEqual({
    'Sales Accounts 990': { 'Sales Account': 990 },
    'Sales Estimation 190': { 'Sales Estimation Account': 190 },
    'Closing Stock -980': { Shirt: -980 },
  });
  expect(outline(statement.indirectExpenses)).toEqual({
    'Indirect Expenses 3188.5': { 'Other Charges': -12, Rent: 3200.5 },
  });
  expect(await read(`balance-sheet?${year(2026)}&include=challan`)).toMatchObject({ totalAssets: 53_678.5 });
  expect(await read(`balance-sheet?${year(2026)}&include=estimation`)).toMatchObject({
    totalAssets: 53_400.5,
    totalLiabilities: 53_400.5,
  });
});

test('the next year starts with what the last one left', async () => {
  const { liabilities, totalLiabilities, totalAssets } = await read(`balance-sheet?${year(2027)}`);
  const values = Object.fromEntries(liabilities.map((node: Record) => [node.accountGroup, node.totalValue]));
  expect(values).toMatchObject({ 'Reserves & Surplus': -2888.5, 'Profit & Loss A/C': 0 });
  expect([totalLiabilities, totalAssets]).toEqual([53_678.5, 53_678.5]);
});

test('the profit is what the sold goods brought in above their cost, however many were bought', async () => {
  const { company, group, branchId, bill, save } = await openShop(backend, 'Shelves');
  const { body: item } = await company('POST', '~/items', {
    name: 'Towel',
    itemGroupId: group.id,
    unit: 'pcs',
    openingStock: [{ refBranchId: branchId, qty: 10, unitPrice: 23, qtyPrice: 230 }],
  });
  const move = (type: string, issueDate: string, qty: number, price: number, discount = 0) =>
    save(type, {
      ...bill(price),
      issueDate,
      itemList: [{ itemId: item.id, qty, unit: 'pcs', lineAmount: price + discount }],
      additionalDiscount: { unit: 'Rs', value: discount },
    });
  await move('purchase', '2026-05-10', 30, 690, 60);
  await move('sales', '2026-05-12', 8, 390);
  await move('sales', '2027-05-12', 2, 90);

  const ask = async (report: string, start: number) =>
    (await company('GET', `~/reports/${report}?${year(start)}`)).body;
  const statement = await ask('profit-loss', 2026);
  expect(outline(statement.directExpenses)).toEqual({
    'Purchase Accounts 690': { 'Purchase Account': 690 },
    'Opening Stock 230': {},
  });
  // Each towel has cost 23.
  expect(outline(statement.directRevenues)).toEqual({
    'Sales Accounts 390': { 'Sales Account': 390 },
    'Closing Stock 736': { Towel: 736 },
  });
  expect(statement.netProfitOrLoss.totalValue).toBe(390 - 8 * 23);
  // 12 is the freight and tip of this sale. In the first year those of the purchase and the sale cancel out.
  expect((await ask('profit-loss', 2027)).netProfitOrLoss.totalValue).toBe(90 + 12 - 2 * 23);

  for (const [start, stock, reserves] of [
    [2026, 736, undefined],
    [2027, 690, 206],
  ]) {
    const sheet = await ask('balance-sheet', start!);
    const valueOf = (nodes: Record[], name: string) =>
      nodes.find(({ accountGroup }: Record) => accountGroup === name)?.totalValue;
    expect(valueOf(sheet.assets, 'Closing Stock')).toBe(stock);
    expect(valueOf(sheet.liabilities, 'Reserves & Surplus')).toBe(reserves);
    expect(valueOf(sheet.liabilities, 'Difference in Opening Balances')).toBe(230);
    expect(sheet.totalAssets).toBe(sheet.totalLiabilities);
    const { totalDebit, totalCredit, openingBalanceDiff } = await ask('trial-balance', start!);
    expect([totalCredit, openingBalanceDiff]).toEqual([totalDebit, -230]);
  }
});

test('goods that were sold before their purchase was entered have cost what is paid for them later', async () => {
  const { company, group, branchId: refBranchId, parties, save } = await openShop(backend, 'Silk House');
  const addItem = async (name: string, openingStock: object[] = [], itemGroupId = group.id) =>
    (await company('POST', '~/items', { name, itemGroupId, unit: 'mtr', openingStock })).body.id;
  let itemId = await addItem('Silk');
  const move = (type: string, issueDate: string, qty: number, price: number, refVoucherId?: string) =>
    save(type, {
      party: { refId: parties[type === 'sales' ? 0 : 1].id },
      issueDate,
      itemList: [{ itemId, indexNo: 1, qty, unit: 'mtr', lineAmount: price }],
      billAmountBeforeTax: price,
      billFinalAmount: price,
      refVoucherId,
    });
  const readProfitOfMay = async () =>
    (await company('GET', '~/reports/profit-loss?startTime=2026-05-01&endTime=2026-05-31')).body.netProfitOrLoss
      .totalValue;
  await move('sales', '2026-05-12', 5, 2000);
  expect(await readProfitOfMay()).toBe(2000);
  const { body: bought } = await move('purchase', '2026-06-12', 0.8, 240);
  expect(await readProfitOfMay()).toBe(2000 - 5 * 300);
  // 0.8 - 0.7 - 0.1 is not quite 0 for a computer. The average would be huge if that counted as a quantity.
  await move('debit', '2026-06-13', 0.7, 210, bought.id);
  await move('debit', '2026-06-14', 0.1, 30, bought.id);
  const { netProfitOrLoss } = (await company('GET', `~/reports/profit-loss?${year(2026)}`)).body;
  expect(netProfitOrLoss.totalValue).toBe(2000 - 5 * 300);
  // What goods cost from then on doesn't change the profit of earlier months.
  await move('purchase', '2026-07-12', 2, 400);
  expect(await readProfitOfMay()).toBe(2000 - 5 * 300);

  // The shop owed 10 m when it started, and has bought less than that. -0.1 m must not count as what all goods have cost.
  itemId = await addItem('Lace', [{ refBranchId, qty: -10, unitPrice: 50, qtyPrice: -500 }]);
  await move('purchase', '2026-05-05', 9.9, 594);
  await move('sales', '2026-05-10', 50, 4000);
  expect(await readProfitOfMay()).toBe(2000 - 5 * 300 + 4000 - 50 * 60);

  // A box of 12 was entered as 1.
  const buttons = await addItem('Buttons');
  itemId = buttons;
  await move('purchase', '2026-05-05', 1, 960);
  await move('sales', '2026-05-10', 12, 1200);
  expect(await readProfitOfMay()).toBe(2000 - 5 * 300 + 4000 - 50 * 60 + 1200 - 960);

  // The HSN of services begins with 99. The shop does most repairs itself, and has one done for 200.
  const services = { name: 'Services', isBasicGroup: true, hsn: '9987', taxPercentage: 18 };
  const { body: repairs } = await company('POST', '~/item-groups', services);
  itemId = await addItem('Repair', [], repairs.id);
  await move('sales', '2026-05-10', 5, 1500);
  await move('purchase', '2026-05-11', 1, 200);
  // Its batteries are in the same group, but they are goods in stock.
  itemId = await addItem('Battery', [{ refBranchId, qty: 10, unitPrice: 40, qtyPrice: 400 }], repairs.id);
  await move('sales', '2026-05-10', 5, 500);
  const profit = 2000 - 5 * 300 + 4000 - 50 * 60 + 1200 - 960 + 1500 - 200 + 500 - 5 * 40;
  expect(await readProfitOfMay()).toBe(profit);

  // Old shawls are sold off for less than half of what new ones cost in October. October must not bear their cost.
  itemId = await addItem('Shawl');
  await move('sales', '2026-05-10', 30, 7500);
  await move('purchase', '2026-10-05', 20, 12_000);
  await move('sales', '2026-10-10', 20, 18_000);
  expect(await readProfitOfMay()).toBe(profit + 7500 - 30 * 600);

  // From the next year on, buttons are bought by the piece. That year must not bear the cost of pieces missing before.
  itemId = buttons;
  await move('purchase', '2027-05-05', 12, 960);
  await move('sales', '2027-05-10', 12, 1200);
  const nextYear = (await company('GET', `~/reports/profit-loss?${year(2027)}`)).body;
  expect(nextYear.netProfitOrLoss.totalValue).toBe(1200 - 960);
});

test('the trial balance leads down to groups and their accounts', async () => {
  const { transactions, ...totals } = await read(`trial-balance?${year(2026)}`);
  const sides = ({ totalDebit, totalCredit }: Record) => [totalDebit, totalCredit];
  expect(Object.fromEntries(transactions.map((group: Record) => [group.accountGroup, sides(group)]))).toEqual({
    'Capital Account': [0, 50_000],
    'Reserves & Surplus': [0, 302],
    'Current Liabilities': [0, 5_567],
    'Fixed Assets': [25_000, 0],
    'Current Assets': [29_168.5, 0],
    'Direct Revenues': [0, 990],
    'Direct Expenses': [490, 0],
    'Indirect Expenses': [3_200.5, 0],
  });
  // The totals include the difference in opening balances, which the app shows in a row above them.
  expect(totals).toEqual({ totalDebit: 57_859, totalCredit: 57_859, openingBalanceDiff: -1_000 });

  const assets = transactions.find((group: Record) => group.path === 'current-assets');
  expect(assets.secondary[0]).toMatchObject({
    isAccount: false,
    accountGroup: 'Cash-in-Hand',
    debitAmount: 20_299.5,
    secondary: [
      { isAccount: true, account: { name: 'Cash' }, debitAmount: 299.5 },
      { account: { accountId: ids.Till } },
    ],
  });
  expect(await read(`account-group/path?${year(2026)}&path=current-assets/sundry-debtors`)).toEqual({
    transactions: [
      {
        id: ids['Meera Stores'],
        isAccount: true,
        accountGroup: '',
        account: { id: ids['Meera Stores'], name: 'Meera Stores' },
        path: '',
        totalDebit: 8_869,
        totalCredit: 0,
      },
    ],
    totalDebit: 8_869,
    totalCredit: 0,
  });
});

test('a period may cover all years there are', async () => {
  const everything = await read('trial-balance?startTime=0000-01-01T00:00:00%2B05:30&endTime=9999-12-31T23:59:59.999Z');
  expect(everything).toEqual(await read('trial-balance?startTime=1950-01-01&endTime=2150-01-01'));
});

test('an account is shown month by month', async () => {
  const months = (await read(`accounts/${ids['Meera Stores']}/year-breakup?${year(2026)}`)).months;
  expect(await read(`accounts/${ids['Meera Stores']}/year-breakup?${year(2026)}`)).toMatchObject({
    openingBalance: 8_317,
    closingBalance: 8_869,
    totalDebit: 1_052,
    totalCredit: 500,
  });
  expect(
    months.map(({ month, debit, credit, closingBalance }: Record) => [month.name, debit, credit, closingBalance]),
  ).toEqual([
    ['Apr 2026', 0, 0, 8_317],
    ['May 2026', 1_052, 0, 9_369],
    ['Jun 2026', 0, 500, 8_869],
  ]);
  // This purchase was made on 31 May, just before midnight in India.
  const vendor = await read(`accounts/${ids['Jain Mills']}/year-breakup?${year(2026)}`);
  expect(vendor).toMatchObject({ openingBalance: -5_000, months: [{ month: { name: 'May 2026' }, credit: 527 }] });
});

test('revenues and expenses start at 0 in each financial year, wherever their balance is shown', async () => {
  const { company, accounts } = shop;
  const sales = accounts.sales.id;
  const closingOf = async (id: string, start: string, end: string) => {
    const path = `~/accounts/${id}/statement/page/1?startDate=${start}&endDate=${end}`;
    const { balance, isBalanceDebit } = (await company('GET', path)).body.data.closingBalanceSummary;
    return isBalanceDebit ? balance : -balance;
  };
  // The same amounts as in the profit and loss statements. The rent of the first year includes its opening balance.
  expect(await closingOf(sales, '2025-04-01', '2026-03-31')).toBe(-290);
  expect(await closingOf(sales, '2026-04-01', '2027-03-31')).toBe(-990);
  expect(await closingOf(sales, '2026-06-01', '2026-06-30')).toBe(-990);
  expect(await closingOf(ids.Rent, '2026-04-01', '2027-03-31')).toBe(3_200.5);
  expect(await closingOf(ids.Rent, '2025-04-01', '2026-03-31')).toBe(0);
  expect(await read(`accounts/${sales}/year-breakup?${year(2026)}`)).toMatchObject({
    openingBalance: 0,
    closingBalance: -990,
  });
  const { startDate, endDate } = financialYear();
  const { body } = await company('GET', `~/accounts/${sales}/balance`);
  expect(body.currentBalance).toBe(await closingOf(sales, startDate, endDate));
});

test('the day book lists the vouchers of a period, and "all accounts" the totals of each account', async () => {
  const june = 'startTime=2026-05-31T18:30:00.000Z&endTime=2026-06-30T18:29:59.999Z';
  const book = await read(`day-book/page/1?${june}&type=all&include=estimation`);
  const row = ({ issueDate, party, voucherNo, debit, credit }: Record) => [
    issueDate.slice(0, 10),
    party.accountName,
    voucherNo,
    debit,
    credit,
  ];
  expect(book.data.accountStatement.map(row)).toEqual([
    ['2026-06-04', 'Meera Stores', 'SE-1', 212, 0],
    ['2026-06-05', 'Meera Stores', 'RE-1', 0, 500],
    ['2026-06-06', 'Cash', 'JO-1', 0, 200.5],
  ]);
  expect(book).toMatchObject({ data: { totalDebit: 212, totalCredit: 700.5 }, totalPages: 1 });
  const receipts = await read(`day-book/page/1?${june}&type=receipt`);
  expect(receipts.data.accountStatement.map(row)).toEqual([['2026-06-05', 'Meera Stores', 'RE-1', 0, 500]]);

  const accounts = await read(`ledger-wise/page/1?${year(2026)}&type=all`);
  // The bills of 1,052 and 527, including their freight and tips, the receipt of 500 and the rent of 200.50.
  expect(accounts).toMatchObject({ data: { totalDebit: 2_279.5, totalCredit: 2_279.5 }, totalPages: 1 });
  const byName = (name: string) => accounts.data.transactions.find(({ account }: Record) => account.name === name);
  expect(byName('Cash')).toMatchObject({ totalDebit: 500, totalCredit: 200.5 });
  expect(byName('Meera Stores')).toEqual({
    account: { id: ids['Meera Stores'], name: 'Meera Stores', aliasName: '' },
    partyProfile: { city: 'Pune', state: 'Maharashtra' },
    totalDebit: 1_052,
    totalCredit: 500,
  });
});

test('the day book names both payers of a receipt, and both accounts that a journal debits', async () => {
  const { save, money, company, parties, accounts } = await openShop(backend, 'Two payers');
  const [first, second] = parties.map((party) => money(party, [], 0, 50));
  const accountList = [...first.accountList, ...second.accountList];
  await save('receipt', { ...first, accountList, billFinalAmount: 100, paidAmount: 100 });
  await save('journal', {
    issueDate: first.issueDate,
    accountList: [
      { refAccountId: accounts.freight.id, debitAmount: 15 },
      { refAccountId: accounts.bank.id, debitAmount: 8.5 },
      { refAccountId: accounts.cash.id, creditAmount: 23.5 },
    ],
  });
  const { body } = await company('GET', `~/reports/day-book/page/1?${year(2026)}&type=all`);
  expect(body.data.accountStatement).toMatchObject([
    { party: { accountName: 'Kavya Stores, Anand Mills' }, debit: 0, credit: 100 },
    { party: { accountName: 'Other Charges, Bank Account' }, debit: 23.5, credit: 0 },
  ]);
});

test('a journal that debits and credits the same account is listed there with the difference', async () => {
  const { save, company, parties, accounts } = await openShop(backend, 'Both sides');
  const [{ refAccountId }] = parties;
  const write = (...accountList: object[]) => save('journal', { issueDate: '2026-05-04', accountList });
  const { body: journal } = await write(
    { refAccountId, debitAmount: 100 },
    { refAccountId, creditAmount: 40 },
    { refAccountId: accounts.cash.id, creditAmount: 60 },
  );
  expect(journal).toMatchObject({ debitTotalAmount: 100, billFinalAmount: 60 });
  const period = 'startDate=2026-04-01&endDate=2027-03-31';
  const { data } = (await company('GET', `~/accounts/${refAccountId}/statement/page/1?${period}`)).body;
  expect(data).toMatchObject({
    closingBalanceSummary: { balance: 60, debit: 60, credit: 0 },
    statement: [{ isDebit: true, debit: 60, credit: 0, balance: 60 }],
  });
  expect(data.statement[0].transactions).toHaveLength(2);
  const { body: book } = await company('GET', `~/reports/day-book/page/1?${year(2026)}&type=all`);
  expect(book.data.accountStatement).toMatchObject([{ party: { accountName: 'Kavya Stores' }, debit: 60, credit: 0 }]);

  await write(
    { refAccountId, debitAmount: 0 },
    { refAccountId: accounts.bank.id, debitAmount: 7 },
    { refAccountId: accounts.cash.id, creditAmount: 7 },
  );
  const { body: same } = await company('GET', `~/accounts/${refAccountId}/statement/page/1?${period}`);
  expect(same.data.statement).toHaveLength(1);

  const { body: refused } = await write({ refAccountId, debitAmount: 9 }, { refAccountId, creditAmount: 9 });
  expect(refused.error.message).toContain('This journal changes nothing');
});

test('the stock of an item is valued at what it has cost', async () => {
  const { body: item } = await shop.company('POST', '~/items', {
    name: 'Towel',
    itemGroupId: shop.group.id,
    unit: 'pcs',
    openingStock: [{ refBranchId: shop.branchId, qty: 10, unitPrice: 20, qtyPrice: 200 }],
  });
  const move = (type: string, issueDate: string, qty: string, lineAmount: number, unit = 'pcs') =>
    shop.save(type, { ...shop.bill(lineAmount), issueDate, itemList: [{ itemId: item.id, qty, unit, lineAmount }] });
  await move('purchase', '2026-05-10', '2.5', 720, 'doz');
  await move('sales', '2026-05-12', '8', 400);
  await move('schallan', '2026-06-01', '4', 200);
  await move('credit', '2026-07-02', '1', 50);

  const bucket = (qtySum: number, lineAmountSum: number, rate: number) => ({ qtySum, lineAmountSum, rate });
  const none = bucket(0, 0, 0);
  const dates = 'startDate=2026-05-10T18:30:00.000Z&endDate=2027-03-31T18:29:59.999Z';
  // 40 pieces were bought for 920, so each has cost 23.
  const total = {
    openingBalance: bucket(40, 920, 23),
    inwards: bucket(1, 50, 50),
    outwards: bucket(8, 400, 50),
    closingBalance: bucket(33, 759, 23),
  };
  const statement = await read(`inventory/${item.id}/statement/page/1?${dates}`);
  expect(statement).toEqual({
    data: {
      statement: [
        {
          _id: expect.any(String),
          type: 'sales',
          partyName: 'Kavya Stores',
          issueDate: '2026-05-12T00:00:00.000Z',
          voucherNo: expect.stringMatching(/^SA-/),
          rate: 50,
          inwards: none,
          outwards: bucket(8, 400, 50),
          closingBalance: bucket(32, 736, 23),
        },
        expect.objectContaining({ inwards: bucket(1, 50, 50), closingBalance: bucket(33, 759, 23) }),
      ],
      total,
    },
    totalPages: 1,
  });
  const monthly = await read(`inventory/${item.id}/monthly?${dates}&include=challan`);
  expect(monthly.monthly).toEqual([
    { month: { name: 'May 2026' }, inwards: none, outwards: bucket(8, 400, 50), closingBalance: bucket(32, 736, 23) },
    { month: { name: 'Jun 2026' }, inwards: none, outwards: bucket(4, 200, 50), closingBalance: bucket(28, 644, 23) },
    { month: { name: 'Jul 2026' }, inwards: bucket(1, 50, 50), outwards: none, closingBalance: bucket(29, 667, 23) },
  ]);
  const inwards = await read(`inventory/${item.id}/statement/page/1?${dates}&statementType=purchase-related`);
  expect(inwards.data).toMatchObject({ statement: [{ inwards: { qtySum: 1 } }], total: { ...total, outwards: none } });
});
