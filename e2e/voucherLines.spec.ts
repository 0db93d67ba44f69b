import { callApi, expect, test } from './support/pavora';
import { createShop } from './support/shop';
import { firstDay } from './support/vouchers';

test('the lines of a voucher come out as intended, despite typing errors and double clicks', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Nanda Shirts');
  await shop.addItem('Shirt', 200, 5);
  const { data } = await callApi<{ data: { numericSkuBarcode: number }[] }>(shop.company, 'GET', '~/items/page/1');
  await shop.addItem('Tie', 0, 5);
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const shown = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true });
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await press(/^Sales \(0\)/);
  await press('Create voucher');
  await press('+ add line');

  await press('Add Items From Inventory');
  // Nobody has entered the price of ties, but they are not free.
  await press(/^Tie/);
  await press('ADD');
  await expect(page.getByText('cannot be empty')).toBeVisible();
  await press('Back');
  await press(/^Shirt/);
  // Shows the stock of 0, whatever the quantity of the line.
  await expect(page.getByText('Available Qty').locator('..')).toHaveText('Available Qty0');
  // The field has the focus and its text is selected, even after a click and an invalid key. It cannot be emptied, but
  // the next digit replaces its text.
  await expect(field('Quantity')).toBeFocused();
  await field('Quantity').click();
  await page.keyboard.type(',12');
  await expect(field('Quantity')).toHaveValue('12');
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.press('Backspace');
  await page.keyboard.type('0');
  // Users may paste a formatted amount.
  await field('Price').fill('₹ 1,50,000');
  await expect(field('Price')).toHaveValue('150000');
  await field('Price').fill('2 kg');
  await expect(page.getByText('"2 kg" cannot be entered here')).toBeVisible();
  await expect(field('Price')).toHaveValue('150000');
  await field('Price').fill('200');
  await field('Discount').fill('105');
  await press('ADD');
  await expect(page.getByText('Quantity can not be 0')).toBeVisible();
  await field('Quantity').fill('3');
  await press('ADD');
  await expect(page.getByText('Discount exceeds the price')).toBeVisible();
  await field('Discount').fill('10');
  await page.getByRole('radio', { name: 'Rs' }).click();
  // 3 shirts, each 10 rupees less.
  await expect(page.getByText('Amount: Rs.570')).toBeVisible();
  await page.getByRole('button', { name: 'ADD', exact: true }).dblclick();

  await press('+ add line items');
  await press(/^Shirt/);
  await press('Add to new line');
  // The field takes no minus, which would raise the price.
  await field('Discount').click();
  await page.keyboard.type('-10');
  await press('ADD');
  await expect(shown('787.5')).toBeVisible();

  await press(/^1\)/);
  await field('Quantity').fill('50');
  await expect(shown('10164.00')).toBeVisible();
  await press('Back');
  await press('Yes');
  await expect(shown('787.5')).toBeVisible();

  await press('Delete line 1');
  await expect(shown('189')).toBeVisible();

  await press('Scan Barcode');
  await field('Enter Item Barcode').fill(String(data[0].numericSkuBarcode));
  await press('Search');
  await press('Update Qty');
  await field('Quantity to add').fill('2');
  await press('Update');
  // 3 shirts less 10 %, at 5 %.
  await expect(shown('567')).toBeVisible();

  await press(/^1\)/);
  await expect(field('Quantity')).toBeFocused();
  await page.keyboard.type('0.5');
  await press('UPDATE');
  await expect(shown('94.5')).toBeVisible();

  await press('DONE');
  await press('Back');
  await press('No');
  await expect(shown('Rs.94.50')).toBeVisible();
  await press('Back');
  await press('Yes');
  await expect(page.getByRole('button', { name: 'Create voucher' })).toBeVisible();
});

test("a purchase can be backdated, but not to before the date of the supplier's bill", async ({ page, pavora }) => {
  const shop = await createShop('Omkar Oils');
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await press(/^Purchase \(0\)/);
  await press('Create voucher');
  await press(/^#Autogenrated/);

  const issueDate = page.getByLabel('Issue date');
  const supplierDate = page.getByLabel('Supplier Voucher Date');
  const begin = firstDay();
  // Enters a wrong date first, as the supplier date has to follow the correction.
  await issueDate.fill(`${Number(begin.slice(0, 4)) + 1}-03-31`);
  await issueDate.fill(begin);
  await expect(supplierDate).toHaveValue(begin);
  await supplierDate.fill(begin.replace(/01$/, '02'));
  await press('ADD');
  await expect(page.getByText('Supplier Date cannot be after issueDate')).toBeVisible();
  const year = begin.slice(0, 4);
  await supplierDate.fill(`${year}-03-28`);
  await page.getByLabel('Supplier Voucher No').fill('AM/77');
  await press('ADD');
  await expect(page.getByRole('button', { name: /^#Autogenrated/ })).toContainText('AM/77');
  await expect(page.getByText(`01/04/${year}`, { exact: true })).toBeVisible();
  await expect(page.getByText(`28/03/${year}`)).toBeVisible();
});
