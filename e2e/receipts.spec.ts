import type { Page, Route } from '@playwright/test';
import { expect, type Pavora, test } from './support/pavora';
import { balancesOf, createShop } from './support/shop';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const row = (page: Page, text: string | RegExp) => page.getByRole('button', { name: text });

const choose = async (page: Page, field: string, option: string) => {
  await page.getByRole('combobox', { name: field }).click();
  await page.getByRole('option', { name: option, exact: true }).click();
};

const fill = (page: Page, field: string, text: string) => page.getByRole('textbox', { name: field }).fill(text);

const total = (page: Page) => page.getByText('Total Amount:').locator('xpath=../..');

const pickAccount = async (page: Page, account: string) => {
  await row(page, /^Account/).click();
  await fill(page, 'Enter Account Name', account);
  await row(page, new RegExp(`^${account}`)).click();
};

/** Adds a particular, and fills in its fields up to the amount. */
const addParticular = async (page: Page, account: string, amount: string, method = 'On Account') => {
  await press(page, '+ add Particulars');
  await choose(page, 'Payment Method', method);
  await pickAccount(page, account);
  await fill(page, 'Amount Paid', amount);
};

const enter = async (pavora: Pavora, shop: Awaited<ReturnType<typeof createShop>>) => {
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);
  await pavora.page.getByRole('tab', { name: 'Vouchers' }).click();
};

/** Checks what is due in the list of bills, then returns to the list of receipts or payments. */
const expectDues = async (page: Page, bills: RegExp, money: RegExp, dues: Record<string, RegExp>) => {
  await press(page, 'Back');
  await row(page, bills).click();
  for (const [voucherNo, due] of Object.entries(dues)) {
    await expect(row(page, new RegExp(`${voucherNo} `))).toContainText(due);
  }
  await press(page, 'Back');
  await row(page, money).click();
};

test('a receipt settles two invoices with the rest on account, is corrected, and is deleted', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Meera Garments');
  const kavya = await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  await shop.addBill('sales', kavya.id, 33.4);
  await shop.addBill('sales', kavya.id, 500);
  await enter(pavora, shop);
  const expectInvoices = (first: RegExp, second: RegExp) =>
    expectDues(page, /^Sales \(/, /^Receipt \(/, { 'SA-1': first, 'SA-2': second });

  await row(page, /^Receipt \(0\)/).click();
  await press(page, 'Create voucher');
  await addParticular(page, 'Kavya Stores', '100.10', 'Against Voucher');
  await press(page, 'No Voucher Settled. Settle Now');
  await row(page, /^SA-1/).click();
  await press(page, 'DONE');
  await row(page, /^SA-2/).click();
  // The whole 100.10, less the 33.40 for the first invoice.
  await expect(page.getByRole('textbox', { name: 'Amount' })).toHaveValue('66.70');
  await press(page, 'DONE');
  await expect(page.getByText('Amount left to be recorded')).toBeHidden();
  await press(page, 'DONE');
  await fill(page, 'Description', 'Both shirts');
  await fill(page, 'Amount Paid', '150.35');
  await press(page, 'DONE');
  await expect(page.getByText('Enter Rs. 100.10 here, and add the rest as another particular')).toBeVisible();
  await press(page, 'OK');
  await fill(page, 'Amount Paid', '100.10');
  await press(page, 'DONE');
  // All bills of a customer belong in one particular. The search says so, and does not offer to create an account for
  // her again.
  await press(page, '+ add Particulars');
  await choose(page, 'Payment Method', 'Against Voucher');
  await row(page, /^Account/).click();
  await fill(page, 'Enter Account Name', 'kavya');
  await expect(page.getByText("Already among the particulars: 'Kavya Stores'")).toBeVisible();
  await expect(page.getByRole('button', { name: 'Create New Account' })).toBeHidden();
  await press(page, 'Back');
  await press(page, 'Back');
  await press(page, 'Yes');
  await addParticular(page, 'Kavya Stores', '50.25');
  await press(page, 'DONE');
  await expect(total(page)).toContainText('Rs. 150.35');
  // DONE is pressed before the payment methods have loaded, and waits for them.
  await page.route(/payment-method-types/, (route) => press(page, 'DONE').then(() => route.continue()), { times: 1 });
  await press(page, '+ add Transaction Details');
  await row(page, /^Cash/).click();
  await expect(page.getByRole('combobox')).toContainText('Cash');
  await press(page, 'DONE');

  await page.route(/vouchers\/receipt$/, (route) => route.abort(), { times: 1 });
  await press(page, 'SAVE');
  await expect(page.getByText('Network Error')).toBeVisible();
  await expect(row(page, /^Against Voucher/)).toContainText('SA-2 | Rs.66.7');
  await page.getByRole('button', { name: 'SAVE' }).dblclick();
  const receipt = row(page, /^Kavya Stores/);
  await expect(receipt).toContainText('Rs.150.35');
  await expect(receipt).toHaveCount(1);
  await expectInvoices(/paid$/i, /\(Rs\.433\.3\)/);
  await press(page, 'Back');
  await row(page, /^Sales \(/).click();
  await page.getByRole('tab', { name: /Unpaid\(1\)/ }).click();
  await expect(row(page, /SA-1 /)).toBeHidden();
  await expect(row(page, /SA-2 /)).toBeVisible();

  // What was paid on account has lowered the balance, but not what is due on the second invoice.
  await press(page, 'Back');
  await row(page, /^Receipt \(/).click();
  await press(page, 'Create voucher');
  await addParticular(page, 'Kavya Stores', '0', 'Against Voucher');
  await press(page, 'No Voucher Settled. Settle Now');
  await row(page, /^SA-2/).click();
  for (let screen = 0; screen < 3; screen += 1) await press(page, 'DONE');
  await expect(page.getByText('Kavya Stores owes you only Rs. 383.05 in all.')).toBeVisible();
  await press(page, 'No');

  // The receipt is corrected the next morning: all of the 100.10 is for the second invoice, and came by UPI.
  await page.reload();
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await row(page, /^Receipt \(/).click();
  await receipt.click();
  await press(page, 'Edit');
  await row(page, /^Cash/).click();
  await choose(page, 'Transaction Type', 'UPI');
  await press(page, 'DONE');
  await expect(row(page, /^RE-1/)).toContainText('Bank account');
  await row(page, /^Against Voucher/).click();
  await expect(page.getByRole('textbox', { name: 'Description' })).toHaveValue('Both shirts');
  await press(page, '2 Voucher(s) Settled');
  await press(page, 'Delete SA-1');
  await press(page, 'Yes');
  await expect(row(page, /^SA-1/)).toContainText('DUE Rs. 33.40');
  await row(page, /^SA-2/).click();
  await fill(page, 'Amount', '100.11');
  await press(page, 'DONE');
  await expect(page.getByText('Recorded amount exceeds received amount')).toBeVisible();
  await fill(page, 'Amount', '100.10');
  await press(page, 'DONE');
  await press(page, 'DONE');
  await press(page, 'UPDATE');
  await row(page, /^On Account/).click();
  await fill(page, 'Amount Paid', '0.90');
  await press(page, 'UPDATE');
  await expect(total(page)).toContainText('Rs. 101.00');
  await press(page, 'UPDATE');
  await expect(receipt).toContainText('Rs.101.00');
  await expectInvoices(/\(Rs\.33\.4\)/, /\(Rs\.399\.9\)/);
  expect(await balancesOf(shop.company)).toMatchObject({ Cash: '0.00', 'Bank Account': '101.00' });

  await receipt.click();
  await press(page, 'More options');
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await press(page, 'Delete');
  await expect(receipt).toBeHidden();
  await expectInvoices(/\(Rs\.33\.4\)/, /\(Rs\.500\)/);
});

test('an outdated balance raises no doubt about the amount of a receipt', async ({ page, pavora }) => {
  const shop = await createShop('Omkar Opticals');
  const party = await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Frame', 250, 5);
  await shop.addBill('sales', party.id, 500);
  await shop.addBill('sales', party.id, 250);
  await enter(pavora, shop);
  await row(page, /^Receipt \(0\)/).click();
  await press(page, 'Create voucher');

  const balances: Route[] = [];
  await page.route(/\/accounts\/\w+\/balance/, (route) => void balances.push(route));
  await addParticular(page, 'Kavya Stores', '0', 'Against Voucher');
  for (const [link, bill] of [
    ['No Voucher Settled. Settle Now', /^SA-1/],
    ['1 Voucher(s) Settled', /^SA-2/],
  ] as const) {
    await press(page, link);
    await row(page, bill).click();
    await press(page, 'DONE');
    await press(page, 'DONE');
  }
  const reply = page.waitForResponse(/\/balance/);
  await balances[0].continue();
  await (await reply).finished();
  await press(page, 'DONE');
  await expect(total(page)).toContainText('Rs. 750');
});

test('a bill is found among many and paid by cheque', async ({ page, pavora }) => {
  const shop = await createShop('Nisha Novelties');
  const anand = await shop.addParty('Anand Mills', 'Gujarat', 'vendor');
  await shop.addItem('Shirt', 250, 5);
  // More bills than fit on one page.
  for (let bill = 1; bill < 12; bill += 1) await shop.addBill('purchase', anand.id, 10 * bill);
  await shop.addBill('purchase', anand.id, 800.5);
  await enter(pavora, shop);

  await row(page, /^Payment \(0\)/).click();
  await press(page, 'Create voucher');
  // If no amount is entered, the particular gets the total of its settled bills.
  await addParticular(page, 'Anand Mills', '0', 'Against Voucher');
  const find = async () => {
    await press(page, 'Search');
    await fill(page, 'Search against vouchers by voucher No', 'pu-12');
    await row(page, /^PU-12/).click();
  };
  const settle = async () => {
    await press(page, 'No Voucher Settled. Settle Now');
    await find();
    await press(page, 'DONE');
    await press(page, 'DONE');
  };
  await settle();
  // An amount that was taken from the settled bills changes with them.
  await press(page, '1 Voucher(s) Settled');
  await row(page, /^PU-12/).click();
  await fill(page, 'Amount', '300.25');
  await press(page, 'DONE');
  // The same bill, found again, shows the amount recorded for it.
  await find();
  await expect(page.getByRole('textbox', { name: 'Amount' })).toHaveValue('300.25');
  await press(page, 'DONE');
  await press(page, 'DONE');
  await expect(page.getByRole('textbox', { name: 'Amount Paid' })).toHaveValue('300.25');
  // The settled bill belongs to this supplier, so choosing another account removes it, whatever the payment method.
  await choose(page, 'Payment Method', 'On Account');
  await pickAccount(page, 'Other Charges');
  await choose(page, 'Payment Method', 'Against Voucher');
  await expect(page.getByRole('button', { name: 'No Voucher Settled' })).toBeVisible();
  await row(page, /^Account/).click();
  // The address tells suppliers of the same name apart.
  await row(page, 'Anand Mills 1 Camp Road, Gujarat').click();
  await settle();
  await expect(page.getByRole('textbox', { name: 'Amount Paid' })).toHaveValue('800.50');
  await press(page, 'DONE');
  // The supplier forgoes the 50 paise.
  await addParticular(page, 'Other Charges', '-0.50');
  await expect(page.getByText('such as a discount or TDS, enter it with a minus')).toBeVisible();
  await press(page, 'DONE');
  // If the choices for a field have not loaded yet, its list waits for them.
  await page.route(/payment-method-types/, (route) => route.abort(), { times: 1 });
  await press(page, '+ add Transaction Details');
  await choose(page, 'Transaction Type', 'Cheque');
  await fill(page, 'Transaction Reference No', '004512');
  await press(page, 'DONE');
  await expect(row(page, /^Cheque/)).toContainText('Rs. 800.00');
  await expect(row(page, /^Cheque/)).toContainText('004512 | ');
  await expect(row(page, /^#Autogenrated/)).toContainText('Bank account');
  await press(page, 'SAVE');
  await expect(row(page, /^Anand Mills/)).toContainText('Cheque');
  await expectDues(page, /^Purchase \(/, /^Payment \(/, { 'PU-12': /paid$/i });
});

test('a receipt can be for several accounts that belong to no party', async ({ page, pavora }) => {
  const shop = await createShop('Yamini Yarns');
  await enter(pavora, shop);

  // The cash and bank accounts cannot be loaded at first. SAVE loads them again.
  await page.route(/accounts\/(cash-in-hand|bank-accounts)$/, (route) => route.abort(), { times: 2 });
  await row(page, /^Receipt \(0\)/).click();
  await press(page, 'Create voucher');
  await press(page, '+ add Particulars');
  await row(page, /^Account/).click();
  // An account that only has these words may not be the one that the user needs.
  await fill(page, 'Enter Account Name', 'Oth Charges');
  await expect(row(page, /^Other Charges/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Create New Account' })).toBeVisible();
  await fill(page, 'Enter Account Name', 'Scrap Sold');
  await press(page, 'Create New Account');
  await expect(page.getByRole('textbox', { name: 'Account name' })).toHaveValue('Scrap Sold');
  await choose(page, 'Under Group', 'Indirect Revenues');
  await expect(page.getByRole('textbox', { name: 'Opening Balance' })).toHaveValue('0');
  await press(page, 'ADD');
  await row(page, /^Scrap Sold/).click();
  await press(page, 'DONE');
  await expect(page.getByText('cannot be 0')).toBeVisible();
  await fill(page, 'Amount Paid', '5');
  await press(page, 'DONE');
  // An account that belongs to no party may have a similar name to another one, so it can still be created.
  await press(page, '+ add Particulars');
  await row(page, /^Account/).click();
  await fill(page, 'Enter Account Name', 'Scrap');
  await expect(page.getByText("Already among the particulars: 'Scrap Sold'")).toBeVisible();
  await expect(page.getByRole('button', { name: 'Create New Account' })).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Back');
  for (const [account, amount] of [
    ['Other Charges', '0.10'],
    ['Bank Account', '0.20'],
    ['Sales Account', '33.40'],
  ]) {
    await addParticular(page, account, amount);
    // Clicks twice, like a key that is held down.
    await page.getByRole('button', { name: 'DONE', exact: true }).evaluate((done: HTMLElement) => {
      done.click();
      done.click();
    });
  }
  await expect(total(page)).toContainText('Rs. 38.70');
  // Cash has no reference number. So if one is typed before the payment methods have loaded, the user has to choose.
  const enterNumber = async (route: Route) => {
    await fill(page, 'Transaction Reference No', '004512');
    await press(page, 'DONE');
    await route.continue();
  };
  await page.route(/payment-method-types/, enterNumber, { times: 1 });
  await press(page, '+ add Transaction Details');
  await expect(page.getByText('cannot be empty')).toBeVisible();
  await choose(page, 'Transaction Type', 'Cash');
  await press(page, 'DONE');
  await press(page, 'SAVE');
  await expect(row(page, /RE-1/)).toContainText('Rs.38.70');

  expect(await balancesOf(shop.company)).toMatchObject({
    Cash: '38.70',
    'Scrap Sold': '-5.00',
    'Bank Account': '-0.20',
    'Other Charges': '-0.10',
  });
});

test('cash and bank balances are entered when a shop starts to use the app, and UPI goes to its own bank', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Sona Steel');
  await enter(pavora, shop);
  await page.getByRole('tab', { name: 'Parties' }).click();
  await press(page, 'Parties');
  await page.getByRole('menuitem', { name: 'Accounts' }).click();
  for (const [name, group, balance, refusal] of [
    ['Cash', 'Cash-in-Hand', '4325'],
    ['Cash', 'Cash-in-Hand', '43250', 'Its opening balance is Rs. 4,325.00 Dr. Press ADD again'],
    ['State Bank', 'Bank Accounts', '50000'],
  ]) {
    await press(page, 'Add account');
    await fill(page, 'Account name', name);
    await choose(page, 'Under Group', group);
    await fill(page, 'Opening Balance', balance);
    await press(page, 'ADD');
    if (refusal) {
      await page.getByText(refusal).click(); // the message covers the button
      await press(page, 'ADD');
    }
    await row(page, new RegExp(`^${name}`)).click();
    await expect(page.getByText(`Current Balance : Rs. ${balance}.00 Dr`)).toBeVisible();
    await press(page, 'Back');
  }

  // The form says what "Debit" and "Credit" mean for an overdraft.
  await press(page, 'Add account');
  await choose(page, 'Under Group', 'Bank Accounts');
  await fill(page, 'Opening Balance', '75000');
  await expect(page.getByText('This belongs to your business: Rs. 75000.00')).toBeVisible();
  await page.getByRole('radio', { name: 'Credit' }).click();
  await expect(page.getByText('Your business owes this: Rs. 75000.00')).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Yes');

  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await row(page, /^Receipt \(0\)/).click();
  await press(page, 'Create voucher');
  await press(page, '+ add Transaction Details');
  await choose(page, 'Transaction Type', 'UPI');
  await press(page, 'DONE');
  await expect(row(page, /^#Autogenrated/)).toContainText('State bank');
});
