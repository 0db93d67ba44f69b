import type { Page } from '@playwright/test';
import { callApi, expect, test } from './support/pavora';
import { createShop } from './support/shop';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

test("items for a voucher are found by typing, get the party's price, and can be added twice", async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Silk House');
  const { id: partyId } = await shop.addParty('Kavya Stores', 'Maharashtra');
  const itemgroupId = await shop.addItem('Silk Saree', 250, 5, 200);
  await shop.addItem('Silk Shawl', 90, 5);
  const terms = { itemgroupId, useWholesalePrice: true, discountValue: '0', discountUnit: '%' };
  await callApi(shop.company, 'POST', `~/businesses/${partyId}/sales-discount`, [terms]);
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);

  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await press(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await press(page, '+ add Party Details');
  await page.getByPlaceholder('Enter Party Name...').fill('kav');
  await press(page, /^Kavya Stores/);
  await press(page, '+ add line');
  await press(page, 'Add Items From Inventory');

  const search = page.getByPlaceholder('Enter items from inventory ...');
  const [saree, shawl] = [/^Silk Saree/, /^Silk Shawl/].map((name) => page.getByRole('button', { name }));
  await expect(shawl).toBeVisible();
  await page.keyboard.type('saree silk');
  await expect(shawl).toBeHidden();
  await saree.click();
  await expect(page.getByRole('textbox', { name: 'Price' })).toHaveValue('200');
  await press(page, 'ADD');

  await press(page, '+ add line items');
  // Clicks on the text that tells which line already has this item.
  await saree.click({ position: { x: 100, y: 110 } });
  await page.getByRole('button', { name: 'Update Qty' }).dblclick();
  await page.keyboard.type('2');
  await press(page, 'Update');
  await expect(page.getByText('Rs.600')).toBeVisible();

  await press(page, '+ add line items');
  await search.fill('saree');
  await saree.click();
  await press(page, 'Add to new line');
  await press(page, 'ADD');
  // Lines of 600 and 200, with 5 % GST.
  await expect(page.getByText('840', { exact: true })).toBeVisible();
});

test('a party or item that is not found can be added with the name that was typed', async ({ page, pavora }) => {
  const shop = await createShop('Chandni Chowk');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Silk Saree', 250, 5);
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);

  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await press(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await press(page, '+ add Party Details');
  // "Add New Party" is there even before the user has typed anything.
  await expect(page.getByRole('button', { name: '+ Add New Party' })).toBeVisible();
  await page.getByPlaceholder('Enter Party Name...').fill('Kavya');
  await expect(page.getByRole('button', { name: /^Kavya Stores/ })).toBeVisible();
  await press(page, '+ Add New Party');
  await expect(page.getByLabel('Business Name *')).toHaveValue('Kavya');
  await page.goBack();
  await press(page, /^Kavya Stores/);

  await press(page, '+ add line');
  await press(page, 'Add Items From Inventory');
  await page.getByPlaceholder('Enter items from inventory ...').fill('Silk');
  await expect(page.getByRole('button', { name: /^Silk Saree/ })).toBeVisible();
  await press(page, '+ Add New Items');
  await press(page, /^6205/);
  await press(page, 'Type *');
  await press(page, 'Add Silk');
  await press(page, 'SAVE');
  await expect(page.getByRole('button', { name: /^Silk,/ })).toBeVisible();
});

test('items selected in the search are also selected in the list behind it', async ({ page, pavora }) => {
  const shop = await createShop('Shawl House');
  for (const item of ['Silk Saree', 'Silk Shawl', 'Cotton Shawl']) await shop.addItem(item, 90, 5);
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);

  // "Select All", pressed before the results arrive, must not select the old rows that are still shown.
  await expect(page.getByRole('button', { name: /^Silk Saree/ })).toBeVisible();
  let answer = () => {};
  const isWanted = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/\/query$|\/items\/page/, (route) => isWanted.then(() => route.continue()));
  await press(page, 'Search');
  const search = page.getByPlaceholder('Enter Item Name');
  await expect(page.getByRole('checkbox', { name: 'Select Silk Saree' })).toBeVisible();
  await search.fill('shawl');
  await page.getByRole('checkbox', { name: 'Select All' }).click();
  answer();
  await expect(page.getByRole('checkbox', { name: 'Select Silk Saree' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'Selected (0)' })).toBeVisible();
  await page.getByRole('checkbox', { name: 'Select All' }).click();
  await expect(page.getByRole('button', { name: 'Selected (2)' })).toBeVisible();

  // After a failed search no items are shown, so "Select All" must not select any.
  await page.context().setOffline(true);
  await search.fill('saree');
  await expect(page.getByText('Network Error')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Select All' }).click();
  await expect(page.getByRole('button', { name: 'Selected (2)' })).toBeVisible();
  await page.context().setOffline(false);
  await press(page, 'Try again');
  await expect(page.getByRole('checkbox', { name: 'Select Silk Saree' })).not.toBeChecked();

  await press(page, 'Back');
  await expect(page.getByRole('checkbox', { name: 'Select Cotton Shawl' })).toBeChecked();
  await expect(page.getByRole('checkbox', { name: 'Select Silk Saree' })).not.toBeChecked();

  // Items also stay selected if newer ones fill the first page of the list, and if each was found by a separate search.
  await press(page, 'Leave selection');
  for (let no = 1; no <= 20; no += 1) await shop.addItem(`Towel ${no}`, 90, 5);
  await press(page, 'Refresh');
  await expect(page.getByRole('button', { name: 'Towel 20', exact: true })).toBeVisible();
  await press(page, 'Search');
  for (const item of ['Silk Saree', 'Cotton Shawl']) {
    await search.fill(item);
    await page.getByRole('checkbox', { name: `Select ${item}` }).click();
  }
  // Both selected items get barcodes, but only the one in the search results can be deleted.
  await press(page, 'Actions');
  await press(page, 'Delete Items');
  await expect(page.getByText('1 item will be deleted.')).toBeVisible();
  await press(page, 'Cancel');
  await press(page, 'Actions');
  await press(page, 'Print SKU Labels');
  await expect(page.getByRole('textbox', { name: /^Print Quantity of/ })).toHaveCount(2);
  await press(page, 'Back');
  await search.fill('');
  await expect(page.getByRole('button', { name: 'Selected (2)' })).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByRole('checkbox', { name: 'Select Silk Saree' })).toBeChecked();
  await expect(page.getByRole('button', { name: 'Selected (2)' })).toBeVisible();

  // Sharing ends the selection, so that the next customer does not get a link to the same items.
  await press(page, 'Search');
  await search.fill('towel 7');
  await press(page, 'Actions');
  await press(page, 'Share Items');
  await press(page, 'Generate Link');
  await expect(page.getByRole('link')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByRole('button', { name: 'Selected (0)' })).toBeVisible();
});

test('an action on items in the search clears their selection, and a renamed item stays in the results', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Shawl House');
  for (const item of ['Silk Shawl', 'Cotton Shawl', 'Cotton Towel']) await shop.addItem(item, 90, 5);
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);

  await press(page, 'Search');
  const search = page.getByPlaceholder('Enter Item Name');
  await search.fill('silk shawl');
  await page.getByRole('button', { name: /^Silk Shawl/ }).click();
  await press(page, 'View/Edit Item');
  await page.getByRole('button', { name: 'Type *' }).click();
  await press(page, 'Continue');
  await page.getByRole('textbox', { name: 'Enter Type' }).fill('Pashmina');
  await press(page, 'Add Pashmina');
  await press(page, 'UPDATE');
  await page.getByRole('checkbox', { name: 'Select Pashmina' }).click();

  await press(page, 'Actions');
  await press(page, 'Show Items in Bazrio - Digital Store');
  await expect(page.getByText('Items Bazrio visibility status updated successfully')).toBeVisible();
  await expect(page.getByRole('button', { name: /^Pashmina/ })).toBeVisible();
  await expect(page.getByText(/^Selected/)).toBeHidden();
});
