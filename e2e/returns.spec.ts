import type { Page } from '@playwright/test';
import { callApi, expect, test } from './support/pavora';
import { balancesOf, createShop } from './support/shop';
import { addLine, compose, enter, openVouchers, press, shown } from './support/vouchers';

const row = (page: Page, text: RegExp) => page.getByRole('button', { name: text });

/** Starts a credit or debit note for the bill, and opens the list of returned items. */
const beginNote = async (page: Page, bill: RegExp) => {
  await press(page, 'Create voucher');
  await row(page, /Voucher Ref Number$/).click();
  await row(page, bill).click();
  await press(page, '+ add return of items');
};

test('one invoice is returned in part and another in full, and the customer pays the rest', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Meera Garments');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  await shop.addItem('Shoe', 600, 18);
  await enter(pavora, shop);

  await openVouchers(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await compose(page, 'Kavya Stores', 'Shirt', { Quantity: '4' });
  await press(page, '+ apply additional discount');
  await page.getByRole('textbox', { name: 'Discount' }).fill('10');
  await press(page, 'Back');
  // 1000 less 10 % at 5 %
  await expect(shown(page, 'Rs.945.00')).toBeVisible();
  await press(page, 'SAVE');
  await press(page, 'Create voucher');
  await compose(page, 'Kavya Stores', 'Shoe', { Price: '99.90' });
  await page.getByRole('combobox', { name: 'Rounding Off' }).click();
  await page.getByRole('option', { name: '118', exact: true }).click();
  await expect(shown(page, 'Rs.118.00')).toBeVisible();
  await press(page, 'SAVE');
  await expect(row(page, /^Kavya Stores/)).toHaveCount(2);
  await press(page, 'Back');

  await openVouchers(page, /^Credit Note \(0\)/);
  await press(page, 'Create voucher');
  await press(page, '+ add return of items');
  await expect(page.getByText('Please add refrence number before adding items')).toBeVisible();
  await press(page, 'Back');
  await beginNote(page, /^SA-1/);
  await press(page, '+ add returns');
  await row(page, /^Shirt/).click();
  await page.getByRole('textbox', { name: 'Return Quantity' }).fill('5');
  await press(page, 'ADD');
  await expect(page.getByText('Quantity exceeds available quantity')).toBeVisible();
  await page.getByRole('textbox', { name: 'Return Quantity' }).fill('2');
  await press(page, 'ADD');
  await press(page, 'DONE');
  // Half of the billed 945.
  await expect(shown(page, 'Rs.472.50')).toBeVisible();
  await page.getByRole('button', { name: 'SAVE' }).dblclick();
  await expect(row(page, /CN-1/)).toContainText('Rs.472.5');
  await expect(row(page, /CN-1/)).toContainText(/unused/i);

  // Only two more pieces can be returned from the same invoice.
  await beginNote(page, /^SA-1/);
  await addLine(page, 'Shirt', { 'Return Quantity': '3' });
  await press(page, 'DONE');
  await press(page, 'SAVE');
  await expect(page.getByText(/^SA-1 has 4 pcs of Shirt.*but 5 would be returned$/)).toBeVisible();
  // Choosing the same invoice again keeps the lines, choosing another one removes them.
  for (const bill of [/^SA-1/, /^SA-2/]) {
    await expect(row(page, /Total Lines/)).toBeVisible();
    await row(page, /^SA-1/).click();
    await press(page, 'Yes');
    await row(page, bill).click();
  }
  await press(page, '+ add return of items');
  await addLine(page, 'Shoe');
  await press(page, 'DONE');
  await expect(shown(page, 'Rs.118.00')).toBeVisible();
  await press(page, 'SAVE');
  await expect(row(page, /CN-2/)).toContainText('Rs.118');
  await expect(row(page, /^Kavya Stores/)).toHaveCount(2);
  await press(page, 'Back');

  // One receipt sets the notes off against the invoices: 945 less 472.50, and 118 less 118.
  await row(page, /^Receipt \(0\)/).click();
  await press(page, 'Create voucher');
  await press(page, '+ add Particulars');
  await page.getByRole('combobox', { name: 'Payment Method' }).click();
  await page.getByRole('option', { name: 'Against Voucher' }).click();
  await row(page, /^Account/).click();
  await row(page, /^Kavya Stores/).click();
  await press(page, 'No Voucher Settled. Settle Now');
  for (const voucherNo of ['CN-1', 'CN-2', 'SA-1', 'SA-2']) {
    await row(page, new RegExp(`^${voucherNo}`)).click();
    await press(page, 'DONE');
  }
  await press(page, 'DONE');
  await press(page, 'DONE');
  await press(page, '+ add Transaction Details');
  await press(page, 'DONE');
  await press(page, 'SAVE');
  await expect(row(page, /^Kavya Stores/)).toContainText('Rs.472.50');
  await press(page, 'Back');
  await row(page, /^Sales \(2\)/).click();
  for (const invoice of ['SA-1', 'SA-2']) await expect(row(page, new RegExp(invoice))).toContainText(/paid$/i);
  await press(page, 'Back');
  await row(page, /^Credit Note \(2\)/).click();
  for (const note of ['CN-1', 'CN-2']) await expect(row(page, new RegExp(note))).toContainText(/used$/i);
});

test('goods returned to a supplier in another state include the IGST that was paid', async ({ page, pavora }) => {
  const shop = await createShop('Tara Traders');
  await shop.addParty('Anand Mills', 'Gujarat', 'vendor');
  await shop.addItem('Shirt', 250, 5);
  await enter(pavora, shop);
  await openVouchers(page, /^Purchase \(0\)/);
  await press(page, 'Create voucher');
  await compose(page, 'Anand Mills', 'Shirt', { Quantity: '4' });
  await press(page, 'SAVE');
  await expect(row(page, /PU-1/)).toContainText('Rs.1050');
  await press(page, 'Back');

  // The items that can be returned load after the bill has been chosen, but the network fails at first.
  await row(page, /^Debit Note \(0\)/).click();
  await page.route(/\/vouchers\/[\da-f]+$/, (route) => route.abort(), { times: 2 });
  await beginNote(page, /^PU-1/);
  await expect(page.getByText('Network Error')).toBeVisible();
  await press(page, '+ add return of items');
  await addLine(page, 'Shirt', { 'Return Quantity': '2' });
  // Another piece is returned, too.
  const { data } = await callApi<{ data: { numericSkuBarcode: number }[] }>(shop.company, 'GET', '~/items/page/1');
  await press(page, 'Scan Barcode');
  await page.getByRole('textbox', { name: 'Enter Item Barcode' }).fill(String(data[0].numericSkuBarcode));
  await press(page, 'Search');
  await press(page, 'ADD');
  await press(page, 'Done');
  await press(page, 'DONE');
  await page.getByRole('textbox', { name: 'Narration' }).fill('Torn');
  await expect(shown(page, 'Rs.787.50')).toBeVisible();
  await press(page, 'SAVE');

  await row(page, /DN-1/).click();
  await press(page, 'Edit');
  await expect(row(page, /^PU-1/)).toContainText('Rs. 1050.00');
  await row(page, /Total Lines/).click();
  await row(page, /^1\)/).click();
  await page.getByRole('textbox', { name: 'Return Quantity' }).fill('1');
  await press(page, 'UPDATE');
  await press(page, 'DONE');
  await expect(shown(page, 'Rs.262.50')).toBeVisible();
  await press(page, 'UPDATE');
  await expect(row(page, /DN-1/)).toContainText('Rs.262.5');

  const wholeTime = 'startDate=2020-01-01&endDate=2100-01-01';
  const list = await callApi<{ data: { id: string }[] }>(shop.company, 'GET', `~/vouchers/debit/page/1?${wholeTime}`);
  const saved = await callApi<object>(shop.company, 'GET', `~/vouchers/${list.data[0].id}`);
  expect(saved).toMatchObject({ narration: 'Torn', tax: [{ igst: 12.5, cgst: 0, sgst: 0 }] });
});

test('a bill with a rebate is corrected after a partial return, and then returned in full', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Nila Textiles');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Silk', 4000, 5);
  await enter(pavora, shop);
  await openVouchers(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await compose(page, 'Kavya Stores', 'Silk', { Quantity: '2.5' });
  await press(page, '+ apply other charges (After Tax)');
  await page.getByRole('combobox', { name: 'Select Account' }).click();
  await page.getByRole('option', { name: 'Other Charges' }).click();
  await page.getByRole('textbox', { name: 'Rupees' }).fill('-500');
  await press(page, 'ADD');
  await press(page, 'SAVE');
  await expect(row(page, /SA-1/)).toContainText('Rs.10000');
  await press(page, 'Back');

  const returnSilk = async (total: string, fields?: Record<string, string>) => {
    await beginNote(page, /^SA-1/);
    await addLine(page, 'Silk', fields);
    await press(page, 'DONE');
    await expect(shown(page, total)).toBeVisible();
  };
  await row(page, /^Credit Note \(0\)/).click();
  // 0.75 of 2.5 metres cost 3150 with GST, less three tenths of the rebate of 500.
  await returnSilk('Rs.3000.00', { 'Return Quantity': '0.75' });
  const details = row(page, /#Autogenrated/);
  await details.click();
  const issueDate = page.getByLabel('Issue date');
  const yesterday = new Date(Date.parse(await issueDate.inputValue()) - 24 * 60 * 60 * 1000).toISOString().slice(0, 10);
  await issueDate.fill(yesterday);
  await press(page, 'ADD');
  await press(page, 'SAVE');
  await expect(page.getByText(/^Returned goods cannot be dated before their bill/)).toBeVisible();
  await details.click();
  await issueDate.fill(new Date(Date.now() + 330 * 60 * 1000).toISOString().slice(0, 10));
  await press(page, 'ADD');
  await press(page, 'SAVE');
  await expect(row(page, /CN-1/)).toContainText('Rs.3000');
  await press(page, 'Back');

  await row(page, /^Sales \(1\)/).click();
  await row(page, /SA-1/).click();
  await press(page, 'Edit');
  await press(page, '+ apply additional discount');
  await page.getByRole('textbox', { name: 'Discount' }).fill('20');
  await press(page, 'Back');
  await press(page, 'UPDATE');
  await expect(page.getByText(/^What was given back with CN-1 no longer fits this bill/)).toBeVisible();
  await press(page, 'OK');
  await press(page, 'Back');

  await row(page, /^Credit Note \(1\)/).click();
  await row(page, /CN-1/).click();
  await press(page, 'Edit');
  await row(page, /Total Lines/).click();
  await row(page, /^1\)/).click();
  const quantity = page.getByRole('textbox', { name: 'Return Quantity' });
  await quantity.press('Delete');
  await expect(quantity).toHaveValue('');
  await quantity.fill('0.75');
  await press(page, 'UPDATE');
  await press(page, 'DONE');
  await press(page, 'UPDATE');
  await expect(row(page, /CN-1/)).toContainText('Rs.2370');
  // All that is left is proposed.
  await returnSilk('Rs.5530.00');
  await press(page, 'SAVE');
  await expect(row(page, /CN-2/)).toBeVisible();
  const balances = Object.entries(await balancesOf(shop.company));
  expect(balances.filter(([, balance]) => Number(balance))).toEqual([]);
});
