import { callApi, expect, test } from './support/pavora';
import { createShop } from './support/shop';
import { compose, enter, openVouchers, press, shown } from './support/vouchers';

test('a bill with discounts, charges and a round-off matches one worked out by hand', async ({ page, pavora }) => {
  const shop = await createShop('Yamini Yarns');
  const itemgroupId = await shop.addItem('Shirt', 333.33, 5);
  await shop.addItem('Shoe', 249.95, 18);
  await shop.addParty('Pune Traders', 'Maharashtra');
  const kochi = await shop.addParty('Kochi Traders', 'Kerala');
  await callApi(shop.company, 'POST', `~/businesses/${kochi.id}/sales-discount`, [
    { itemgroupId, discountValue: '2', discountUnit: '%', useWholesalePrice: false },
  ]);
  const groups = await callApi<{ id: string; path: string }[]>(shop.company, 'GET', '~/account-groups');
  const accountGroupId = groups.find(({ path }) => path === 'indirect-expenses')?.id;
  const account = { name: 'Packing', accountGroupId, balance: '0', isDebit: true, balanceDate: '2020-04-01' };
  await callApi(shop.company, 'POST', '~/accounts', account);
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Yamini Yarns', shop.password);

  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  const fill = (field: string, text: string) => page.getByLabel(field, { exact: true }).fill(text);
  const choose = async (field: string, option: string) => {
    await page.getByRole('combobox', { name: field }).click();
    await page.getByRole('option', { name: option, exact: true }).click();
  };
  const add = () => page.getByRole('button', { name: 'ADD', exact: true }).click();
  const charge = async (link: RegExp, rupees: string) => {
    await press(link);
    // Types key by key, before an account has been chosen.
    await page.getByLabel('Rupees', { exact: true }).pressSequentially(rupees);
    // A charge without an account cannot be added.
    await add();
    await expect(page.getByText('cannot be empty')).toBeVisible();
    // Only the account chosen last is charged.
    await choose('Select Account', 'Packing');
    await choose('Select Account', 'Other Charges');
    await add();
  };
  const totals = async (tax: string, total: string) => {
    await expect(page.getByText('Total Tax').locator('..')).toContainText(`Rs.${tax}`);
    await expect(page.getByText('Total Amount:').locator('..')).toContainText(`Rs.${total}`);
  };

  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await press(/^Sales \(/);
  await press('Create voucher');
  await press('+ add Party Details');
  await press(/Pune Traders/);

  // 3 shirts at 333.33 with 5 % GST, and 2 other items at 249.95 less 5 %, with 18 % GST.
  await press('+ add line');
  await press('Add Items From Inventory');
  await press(/^Shirt/);
  await fill('Quantity', '3');
  await add();
  await press('+ add line items');
  await press(/^Shoe/);
  await fill('Quantity', '2');
  await fill('Discount', '5');
  await add();
  await press('DONE');
  await totals('135.48', '1610.37');

  // A discount or charge that is erased again leaves nothing on the bill.
  const typeAndErase = async (field: string) => {
    await page.getByLabel(field, { exact: true }).click();
    await page.keyboard.type('25');
    for (const key of ['Backspace', 'Backspace']) await page.keyboard.press(key);
    await press('Back');
    await totals('135.48', '1610.37');
  };
  await press('+ apply additional discount');
  await typeAndErase('Discount');
  await press(/^\+ apply other charges$/);
  await choose('Select Account', 'Packing');
  await typeAndErase('Rupees');

  // 10 % off, freight of 40 rupees that is taxed with the goods, and a charge of 60.25 without tax.
  await press('+ apply additional discount');
  await fill('Discount', '150');
  await add();
  await expect(page.getByText('Discount exceeds the price')).toBeVisible();
  await fill('Discount', '10');
  await add();
  await charge(/^\+ apply other charges$/, '40');
  await charge(/After Tax/, '60.25');
  await totals('125.62', '1553.27');
  await choose('Rounding Off', '1554');
  await totals('125.62', '1554.00');
  await expect(page.getByText('Rs. 0.73')).toBeVisible();
  await page.getByRole('button', { name: 'Delete Other Charges' }).first().click();
  await totals('121.94', '1509.59');

  // Chooses a buyer in another state. The tax is no longer split into two rounded halves, shirts are 2 % off, and the
  // charges stay.
  await press(/^Pune Traders/);
  await press(/^Kochi Traders/);
  await totals('121.93', '1509.58');
  await page.getByRole('switch', { name: 'Exclusive Discount' }).click();
  await totals('121.03', '1490.68');
  await press('(Discount Applied Rs. 18.00)');
  await expect(page.getByText('Rs.981.99')).toBeVisible();
  await press('Back');
  await choose('Rounding Off', '1491');

  await press('SAVE');
  await press(/Kochi Traders/);
  await totals('121.03', '1491.00');
  await press('(Discount Applied Rs. 18.00)');
  await expect(page.getByText('6205 - GST 5% group')).toBeVisible();
  await press('Back');
  await press('(View Tax Analysis)');
  await expect(page.getByText('76.93')).toBeVisible();
});

test('an old invoice keeps the terms and the GST that it was billed with', async ({ page, pavora }) => {
  const shop = await createShop('Anjali Sarees');
  const { company } = shop;
  const itemgroupId = await shop.addItem('Saree', 1000, 5);
  const { id: partyId } = await shop.addParty('Kavya Stores', 'Maharashtra');
  const agree = (discountValue: string) =>
    callApi(company, 'POST', `~/businesses/${partyId}/sales-discount`, [
      { itemgroupId, discountValue, discountUnit: '%', useWholesalePrice: false },
    ]);
  await agree('10');
  await enter(pavora, shop);
  await openVouchers(page, /^Sales \(/);
  await press(page, 'Create voucher');
  await compose(page, 'Kavya Stores', 'Saree');
  await page.getByRole('switch', { name: 'Exclusive Discount' }).click();
  await expect(shown(page, 'Rs.945.00')).toBeVisible();
  await press(page, 'SAVE');
  await expect(page.getByRole('button', { name: 'Create voucher' })).toBeVisible();

  await agree('50');
  const [branch] = await callApi<{ id: string }[]>(company, 'GET', '~/i-branches');
  await callApi(company, 'PUT', `~/i-branches/${branch.id}`, { ...branch, gstBusinessType: 'composite' });
  await page.reload();
  await openVouchers(page, /^Sales \(/);
  await page.getByRole('button', { name: /Kavya Stores/ }).click();
  await press(page, 'Edit');
  await press(page, '(View & Edit)');
  await expect(page.getByText(/^10 %/)).toBeVisible();
  // Terms changed here only apply to this invoice.
  const changeTo = async (discount: string) => {
    await press(page, '+ add more item group discount');
    await page.getByRole('textbox', { name: 'Discount' }).fill(discount);
    await press(page, 'SAVE');
    await expect(page.getByText(`${discount} % Retail Price`)).toBeVisible();
  };
  await changeTo('20');
  await changeTo('10');
  const terms = await callApi(company, 'GET', `~/businesses/${partyId}/party-sales-discount`);
  expect(terms).toMatchObject([{ discountValue: '50' }]);
  await press(page, 'Back');
  // Pressing ADD calculates the bill again, still with its old terms and GST.
  await page.getByRole('button', { name: /SA-1/ }).click();
  await press(page, 'ADD');
  await expect(shown(page, 'Rs.945.00')).toBeVisible();
  await press(page, 'UPDATE');
  await expect(page.getByRole('button', { name: /Kavya Stores.*945/ })).toBeVisible();

  // The invoice moves to another branch, which is then closed.
  await callApi(company, 'POST', '~/i-branch', { ...branch, name: 'Surat' });
  const [, surat] = await callApi<{ id: string }[]>(company, 'GET', '~/i-branches');
  const [{ id }] = await callApi<{ id: string }[]>(company, 'GET', '~/vouchers/search3?searchString=sa-1');
  await callApi(company, 'PUT', `~/i-branches/${surat.id}/vouchers/${id}/sales`, {});
  await callApi(company, 'PUT', `~/i-branches/${surat.id}`, { deleted: true });
  await page.reload();
  await openVouchers(page, /^Sales \(/);
  await page.getByRole('button', { name: /Kavya Stores/ }).click();
  await press(page, 'Edit');
  await page.getByRole('button', { name: /SA-1/ }).click();
  await press(page, 'ADD');
  await expect(page.getByRole('button', { name: /SA-1/ })).toContainText('(Surat)');
});

test('a bill without GST says why, and has GST as soon as its supplier is registered', async ({ page, pavora }) => {
  const shop = await createShop('Uma Umbrellas');
  const { company } = shop;
  await shop.addItem('Umbrella', 700, 18);
  const addSupplier = async (name: string) => {
    const { id } = await shop.addParty(name, '', 'vendor');
    await callApi(company, 'PUT', `~/businesses/${id}/billing-details`, { gstBusinessType: 'unregistered' });
    return id;
  };
  await addSupplier('Jain Mills');
  const dev = await addSupplier('Dev Mills');
  const reason = page.getByRole('button', { name: /^No GST from an unregistered supplier/ });
  const totalTax = page.getByText('Total Tax').filter({ visible: true }).locator('..');
  await enter(pavora, shop);
  await openVouchers(page, /^Purchase \(0\)/);
  await press(page, 'Create voucher');
  await compose(page, 'Jain Mills', 'Umbrella', { Price: '699.99' });
  await page.getByRole('textbox', { name: 'Narration' }).fill('Two ribs bent');
  await expect(totalTax).toContainText('Rs.0.00');
  await reason.click();
  await page.getByRole('combobox', { name: 'Get Business Type' }).click();
  await page.getByRole('option', { name: 'Regular GST Business' }).click();
  await page.getByRole('textbox', { name: 'GSTIN' }).fill('27AAPFU0939F1ZV');
  await page.getByRole('textbox', { name: 'Pincode *' }).fill('400002');
  await press(page, 'SAVE');
  await expect(totalTax).toContainText('Rs.126.00');
  await expect(shown(page, 'Rs.825.99')).toBeVisible();
  await expect(reason).toBeHidden();
  await expect(page.getByRole('textbox', { name: 'Narration' })).toHaveValue('Two ribs bent');
  await press(page, 'SAVE');

  // A saved bill keeps its tax of 0, even if another phone enters the supplier's GST registration. The tax only changes
  // when the user saves the registration from this bill.
  await press(page, 'Create voucher');
  await compose(page, 'Dev Mills', 'Umbrella');
  await press(page, 'SAVE');
  const registration = { gstBusinessType: 'regular', gstin: '24AAPFU0939F1ZV', pincode: '395002', city: 'Surat' };
  await callApi(company, 'PUT', `~/businesses/${dev}/billing-details`, { ...registration, state: 'Gujarat' });
  // Back does not ask, since the user has only looked at the form.
  await page.getByRole('button', { name: /Dev Mills/ }).click();
  await reason.click();
  await expect(page.getByRole('textbox', { name: 'GSTIN' })).toHaveValue('24AAPFU0939F1ZV');
  await press(page, 'Back');
  await expect(totalTax).toContainText('Rs.0.00');
  await press(page, 'Back');
  await page.getByRole('button', { name: /Dev Mills/ }).click();
  await reason.click();
  await press(page, 'SAVE');
  await expect(totalTax).toContainText('Rs.126.00');
  await press(page, 'UPDATE');
  await page.getByRole('button', { name: /Dev Mills.*826/ }).click();
  await expect(totalTax).toContainText('Rs.126.00');
});
