import type { Page } from '@playwright/test';
import { getFinancialYear } from '../src/utils/financialYear';
import { createShopWithBooks } from './support/books';
import { expect, type Pavora, test } from './support/pavora';

const thisYear = getFinancialYear().startDate.year();
const lastYear = thisYear - 1;

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' }).click();

const row = (page: Page, name: RegExp) => page.getByRole('button', { name });

const enter = async (pavora: Pavora, companyName: string, tab: string) => {
  const shop = await createShopWithBooks(companyName);
  await pavora.signIn(shop.phone);
  await pavora.openCompany(companyName, shop.password);
  await pavora.page.getByRole('tab', { name: tab }).click();
};

const chooseDays = async (page: Page, first: string, last: string) => {
  await press(page, /^Filter/);
  await page.getByLabel('Start Date').fill(first);
  await page.getByLabel('End Date').fill(last);
  await press(page, 'APPLY');
};

/** Checks the opening and closing balance, and the total debit and credit between them. */
const expectBalances = async (page: Page, opening: string, closing: string, debit: string, credit: string) => {
  const line = (name: string) => page.getByText(name, { exact: true }).locator('..');
  await expect(line('Opening Balance')).toHaveText(`Opening Balance: Rs. ${opening}`);
  await expect(line('Closing Balance')).toHaveText(`Closing Balance: Rs. ${closing}`);
  await expect(line('Total Debit')).toHaveText(`Total DebitRs ${debit} Dr`);
  await expect(line('Total Credit')).toHaveText(`Total CreditRs ${credit} Cr`);
};

test('correcting a receipt on the statement of a party updates all balances', async ({ page, pavora }) => {
  await enter(pavora, 'Charu Cottons', 'Parties');
  await page.route('**/current-balance', (route) => route.abort(), { times: 1 });
  await row(page, /^Kavya Stores/).click();
  await expectBalances(page, '600.00 Dr', '1020.00 Dr', '420', '0');
  await expect(row(page, /^Kavya Stores/)).not.toContainText('Current Balance');
  await press(page, 'Refresh');
  await expect(row(page, /^Kavya Stores/)).toContainText('Current Balance : Rs. 1020.00 Dr');
  await expectBalances(page, '600.00 Dr', '1020.00 Dr', '420', '0');
  await chooseDays(page, `${lastYear}-06-01`, `${lastYear}-06-30`);
  await expectBalances(page, '2100.00 Dr', '600.00 Dr', '0', '1500');
  await page.getByRole('tab', { name: 'Full Statement' }).click();
  await chooseDays(page, `${lastYear}-04-01`, `${thisYear}-03-31`);
  await expectBalances(page, '0.00 Dr', '600.00 Dr', '2100', '1500');
  await expect(row(page, /SA-1/)).toContainText('Sales Account');
  await expect(row(page, /SA-1/)).toContainText('Rs.2100.00 Dr');

  await row(page, /RE-1/).click();
  await press(page, 'Edit');
  await row(page, /^On Account/).click();
  await page.getByRole('textbox', { name: 'Amount Paid' }).fill('1600.25');
  await press(page, 'UPDATE');
  await press(page, 'UPDATE');
  await expect(row(page, /RE-1/)).toContainText('Rs.1600.25 Cr');
  await expectBalances(page, '0.00 Dr', '499.75 Dr', '2100', '1600.25');
  await expect(row(page, /^Kavya Stores/)).toContainText('Current Balance : Rs. 919.75 Dr');

  // Opens the party's profile, to enter an opening balance.
  await row(page, /^Kavya Stores/).click();
  await row(page, /^Rs 0/).click();
  await page.getByRole('textbox', { name: /^Opening Balance/ }).fill('100');
  await press(page, 'SAVE');
  await row(page, /^Rs 100/).waitFor();
  await press(page, 'Back');
  await expectBalances(page, '100.00 Dr', '599.75 Dr', '2100', '1600.25');
});

test('the day book, the list of accounts and the statement of an item lead to their vouchers', async ({
  page,
  pavora,
}) => {
  await enter(pavora, 'Dipa Drapes', 'Reports');
  const lastYearShown = `1st Apr ${lastYear % 100} - 31st Mar ${thisYear % 100}`;
  const thisYearShown = `1st Apr ${thisYear % 100} - 31st Mar ${(thisYear + 1) % 100}`;

  await press(page, 'All Accounts');
  await expect(row(page, /^Kavya Stores/)).toHaveText('Kavya StoresMaharashtraRs.420.00 DrRs.0.00 Cr');
  await expect(row(page, /^Cash/)).toHaveText('CashRs.0.00 DrRs.150.50 Cr');
  await chooseDays(page, `${lastYear}-04-01`, `${thisYear}-03-31`);
  await expect(row(page, /^Custom Date Range/)).toContainText(lastYearShown);
  await expect(row(page, /^Kavya Stores/)).toHaveText('Kavya StoresMaharashtraRs.2100.00 DrRs.1500.00 Cr');
  // The statement of the account has the same period, and lists the entries behind its amounts.
  await row(page, /^Cash/).click();
  await expectBalances(page, '0.00 Dr', '1500.00 Dr', '1500', '0');
  await expect(row(page, /RE-1/)).toContainText('Kavya Stores');
  await press(page, 'Back');
  await expect(row(page, /^Year/)).toContainText(thisYearShown);
  await expect(row(page, /^Kavya Stores/)).toContainText('Rs.420.00 Dr');
  await press(page, 'Back');

  await press(page, 'Day-Book');
  await expect(page.getByText('No Data :(')).toBeVisible();
  await chooseDays(page, `${lastYear}-05-15`, `${lastYear}-06-15`);
  await expect(page.getByText(`20/05/${lastYear}`)).toBeVisible();
  await expect(page.getByText(`15/06/${lastYear}`)).toBeVisible();
  await expect(row(page, /PU-1/)).toBeHidden();
  await expect(row(page, /RE-1/)).toHaveText('Kavya StoresReceipt - RE-1Rs.0.00 DrRs.1500.00 Cr');
  await row(page, /SA-1/).click();
  await expect(page.getByText('Rs.2100', { exact: false }).filter({ visible: true }).first()).toBeVisible();
  await press(page, 'Back');
  await expect(row(page, /SA-1/)).toHaveText('Kavya StoresSales - SA-1Rs.2100.00 DrRs.0.00 Cr');
  await press(page, 'Back');

  await page.getByRole('tab', { name: 'Items' }).click();
  await press(page, 'Shirt');
  await press(page, 'View Item Statement');
  const figures = (name: string) => page.getByText(name, { exact: true }).locator('..');
  await page.getByRole('tab', { name: 'Outwards' }).click();
  await expect(row(page, /SA-2/)).toContainText('1.00 pcs');
  await expect(figures('Transaction Value')).toContainText('Rs. 400.00');
  await expect(figures('Default Valuation')).toContainText('1.00 pcs');
  await chooseDays(page, `${lastYear}-04-01`, `${thisYear}-03-31`);
  await expect(figures('Transaction Value')).toContainText('Rs. 2000.00');
  await page.getByRole('tab', { name: 'Inwards' }).click();
  await expect(figures('Transaction Value')).toContainText('Rs. 1000.00');
  await row(page, /PU-1/).click();
  await press(page, 'Back');
  await press(page, 'More options');
  await page.getByRole('menuitem', { name: 'Monthly View' }).click();
  await expect(page.getByText(`May ${lastYear}`)).toBeVisible();

  // A newly opened statement starts with the current financial year. If it cannot be loaded, it does not show an empty
  // stock.
  await press(page, 'Back');
  await page.route('**/reports/inventory/**', (route) => route.abort(), { times: 1 });
  await press(page, 'Shirt');
  await press(page, 'View Item Statement');
  await expect(page.getByText(`01/04/${thisYear} - 31/03/${thisYear + 1}`)).toBeVisible();
  await page.getByRole('button', { name: /try again/i }).waitFor();
  await expect(page.getByText('Transaction Value')).toBeHidden();
  await page.getByRole('button', { name: /try again/i }).click();
  await expect(figures('Default Valuation')).toContainText('1.00 pcs');
});
