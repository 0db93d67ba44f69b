import type { Page } from '@playwright/test';
import { expect, test } from './support/pavora';
import { balancesOf, createShop } from './support/shop';
import { enter, openVouchers, press } from './support/vouchers';

const row = (page: Page, text: RegExp) => page.getByRole('button', { name: text });

const addEntry = async (page: Page, account: string, amount: string, side: 'Debit' | 'Credit') => {
  await press(page, '+ add line');
  await row(page, /^Select Account/).click();
  await row(page, new RegExp(`^${account}`)).click();
  await page.getByRole('textbox', { name: 'Amount' }).fill(amount);
  await page.getByRole('radio', { name: side }).click();
  await press(page, 'ADD');
  await expect(row(page, new RegExp(`^${account}`))).toBeVisible();
};

test('a journal can be saved once its debits and credits are equal, and then corrected and deleted', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Yamini Yarns');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await enter(pavora, shop);
  const balances = () => balancesOf(shop.company);

  await openVouchers(page, /^Journal \(0\)/);
  await press(page, 'Create voucher');
  await press(page, 'SAVE');
  await expect(page.getByText('Please add Journals before saving')).toBeVisible();
  await addEntry(page, 'Other Charges', '100.10', 'Debit');
  await addEntry(page, 'Kavya Stores', '200.20', 'Debit');
  await addEntry(page, 'Cash', '300', 'Credit');
  await press(page, 'DONE');
  await press(page, 'SAVE');
  await expect(page.getByText('Please make sure debits and credits are equal')).toBeVisible();

  await row(page, /^Total Lines/).click();
  await addEntry(page, 'Bank Account', '0.30', 'Credit');
  await press(page, 'DONE');
  await page.getByRole('button', { name: 'SAVE' }).dblclick();
  const journal = row(page, /JO-/);
  await expect(journal).toContainText('Rs. 300.30');
  await expect(journal).toHaveCount(1);
  expect(await balances()).toMatchObject({
    'Other Charges': '100.10',
    'Kavya Stores': '200.20',
    Cash: '-300.00',
    'Bank Account': '-0.30',
  });

  await journal.click();
  await press(page, 'Edit');
  await row(page, /^Total Lines/).click();
  await row(page, /^Bank Account/).click();
  await expect(page.getByText('Current Balance : Rs. 0.30 Cr')).toBeVisible();
  await row(page, /^Select Account/).click();
  await row(page, /^Cash/).click();
  await expect(page.getByText('Current Balance : Rs. 300.00 Cr')).toBeVisible();
  await press(page, 'ADD');
  await press(page, 'DONE');
  await press(page, 'UPDATE');
  await expect.poll(balances).toMatchObject({ Cash: '-300.30', 'Bank Account': '0.00' });

  await journal.click();
  await press(page, 'More options');
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await press(page, 'Delete');
  await expect(page.getByText('Succesfully Updated')).toBeVisible();
  await expect(journal).toBeHidden();
  expect(await balances()).toMatchObject({ 'Other Charges': '0.00', Cash: '0.00' });
});
