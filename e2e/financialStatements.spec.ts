import { getPrevFinancialYear } from '../src/utils/financialYear';
import { createShopWithBooks } from './support/books';
import { expect, test } from './support/pavora';

test('the financial statements of a small company match figures worked out by hand, for every period', async ({
  page,
  pavora,
}) => {
  const shop = await createShopWithBooks('Uma Uniforms');
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Uma Uniforms', shop.password);
  await page.getByRole('tab', { name: 'Reports' }).click();

  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  const rows = async (expected: Record<string, string>) => {
    for (const [name, amounts] of Object.entries(expected)) {
      const row = page.getByText(name, { exact: true }).filter({ visible: true }).last().locator('..');
      await expect(row).toHaveText(name + amounts);
    }
  };
  const lastYear = getPrevFinancialYear().startDate.year();
  const chooseDays = async (first: string, last: string) => {
    await press(/^Time Period/);
    await page.getByLabel('Start Date').fill(first);
    await page.getByLabel('End Date').fill(last);
    await press('APPLY');
  };
  const chooseLastYear = () => chooseDays(`${lastYear}-04-01`, `${lastYear + 1}-03-31`);
  const chooseTwoWeeks = () => chooseDays(`${lastYear}-05-15`, `${lastYear}-05-31`);

  // The reserves hold the profits of earlier periods. The profit and loss account holds that of the chosen period.
  await press('Balance Sheet');
  const sides = async (liabilities: Record<string, string>, assets: Record<string, string>) => {
    await page.getByRole('tab', { name: 'LIABILITIES' }).click();
    await rows(liabilities);
    await page.getByRole('tab', { name: 'ASSETS' }).click();
    await rows(assets);
  };
  await sides(
    {
      'Reserves & Surplus': 'Rs.1500',
      'Current Liabilities': 'Rs.1120',
      'Profit & Loss A/C': 'Rs.-250.5',
      Total: 'Rs. 2369.5',
    },
    { 'Current Assets': 'Rs.2369.5', Total: 'Rs. 2369.5' },
  );
  let requests = 0;
  page.on('request', (request) => {
    if (request.url().includes('/reports/balance-sheet')) requests += 1;
  });
  await chooseLastYear();
  await sides(
    { 'Current Liabilities': 'Rs.1100', 'Profit & Loss A/C': 'Rs.1500', Total: 'Rs. 2600' },
    { 'Current Assets': 'Rs.2100', 'Closing Stock': 'Rs.500', Total: 'Rs. 2600' },
  );
  expect(requests).toBe(1);
  await press(/^Current Assets/);
  await rows({ 'Cash-in-Hand': 'Rs.1500', 'Sundry Debtors': 'Rs.600', Total: 'Rs.2100' });
  await press(/^Sundry Debtors/);
  await rows({ 'Kavya Stores': 'Rs.600' });
  await chooseTwoWeeks();
  await rows({ 'Kavya Stores': 'Rs.2100' });
  await press('Back');
  await rows({ 'Sundry Debtors': 'Rs.2100', Total: 'Rs.2100' });
  await press('Back');
  await sides(
    { 'Reserves & Surplus': 'Rs.0', 'Profit & Loss A/C': 'Rs.1500', Total: 'Rs. 2600' },
    { 'Current Assets': 'Rs.2100', 'Closing Stock': 'Rs.500' },
  );
  await press('Back');

  await press('Profit or Loss');
  const results = async (expense: Record<string, string>, revenue: Record<string, string>) => {
    await page.getByRole('tab', { name: 'EXPENSE' }).click();
    await rows(expense);
    await page.getByRole('tab', { name: 'REVENUE' }).click();
    await rows(revenue);
  };
  await results(
    {
      'Opening Stock': 'Rs.500',
      'Indirect Expenses': 'Rs.150.5',
      Total: 'Rs. 650.5',
      'Profit & Loss A/C': 'Rs. -250.5',
    },
    { 'Sales Accounts': 'Rs.400', Total: 'Rs. 400' },
  );
  await chooseLastYear();
  await results(
    { 'Purchase Accounts': 'Rs.1000', Total: 'Rs. 1000', 'Profit & Loss A/C': 'Rs. 1500' },
    { 'Sales Accounts': 'Rs.2000', 'Closing Stock': 'Rs.500', Total: 'Rs. 2500' },
  );
  await chooseTwoWeeks();
  await results({ 'Opening Stock': 'Rs.1000', 'Profit & Loss A/C': 'Rs. 1500' }, { 'Sales Accounts': 'Rs.2000' });
  await press('Back');

  await press('Trial Balance');
  await rows({
    'Reserves & Surplus': 'Rs.1000.00 DrRs.2500.00 Cr',
    'Current Liabilities': 'Rs.0.00 DrRs.1120.00 Cr',
    'Current Assets': 'Rs.2369.50 DrRs.0.00 Cr',
    'Direct Revenues': 'Rs.0.00 DrRs.400.00 Cr',
    'Direct Expenses': 'Rs.500.00 DrRs.0.00 Cr',
    'Indirect Expenses': 'Rs.150.50 DrRs.0.00 Cr',
    Total: 'Rs.4020.00 DrRs.4020.00 Cr',
  });
  // The reserves can be opened down to the monthly figures of earlier years.
  const earlier = [/^Reserves & Surplus/, /^Direct Revenues/, /^Sales Accounts/, /^Sales Account/];
  for (const name of earlier) await press(name);
  await rows({ [`May ${lastYear}`]: 'Rs.0.00 DrRs.2000.00 CrRs.2000.00 Cr' });
  for (const name of earlier.toReversed()) {
    await press('Back');
    await expect(page.getByRole('button', { name })).toBeVisible();
  }
  await chooseLastYear();
  await rows({ 'Direct Expenses': 'Rs.1000.00 DrRs.0.00 Cr', Total: 'Rs.3100.00 DrRs.3100.00 Cr' });
  await press(/^Current Assets/);
  await press(/^Sundry Debtors/);
  await press(/^Kavya Stores/);
  await rows({
    [`May ${lastYear}`]: 'Rs.2100.00 DrRs.0.00 CrRs.2100.00 Dr',
    [`Jun ${lastYear}`]: 'Rs.0.00 DrRs.1500.00 CrRs.600.00 Dr',
    total: 'Rs.2100.00 DrRs.1500.00 CrRs.600.00 Dr',
  });
  await press('Back');
  await press('Back');
  await rows({ 'Cash-in-Hand': 'Rs.1500.00 DrRs.0.00 Cr', total: 'Rs.2100.00 DrRs.0.00 Cr' });
  await press('Back');
  await press('Back');

  // Open a voucher from the balance sheet and delete it. No figure on the way back includes it any more.
  await press('Balance Sheet');
  await chooseDays(`${lastYear}-04-01`, `${lastYear}-05-31`);
  await page.getByRole('tab', { name: 'ASSETS' }).click();
  await press(/^Current Assets/);
  await press(/^Sundry Debtors/);
  await press(/^Kavya Stores/);
  await press(/SA-1/);
  await press('More options');
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect(page.getByRole('button', { name: /SA-1/ })).toBeHidden();
  await press('Back');
  await rows({ Total: 'Rs.0' });
  await press('Back');
  await press('Back');
  await sides({ 'Profit & Loss A/C': 'Rs.0', Total: 'Rs. 1000' }, { 'Closing Stock': 'Rs.1000', Total: 'Rs. 1000' });
});
