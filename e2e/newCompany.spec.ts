import { randomInt } from 'node:crypto';
import type { Page } from '@playwright/test';
import { callApi, type Company, createOwner, expect, joinAddressOf, test } from './support/pavora';
import { shopOf } from './support/shop';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** Makes the name of a company unique. Otherwise, when a test is repeated, its company would exist already. */
const unique = (name: string) => `${name} ${randomInt(1_000_000)}`;

/** Lets the next matching request reach the backend, but drops the reply. */
const loseAnswer = (page: Page, request: RegExp) =>
  page.route(request, (route) => route.fetch().then(() => route.abort()), { times: 1 });

/** Opens the form for a new company and fills in everything but the password, with data from the GST register. */
const fillForm = async (page: Page, name: string) => {
  await press(page, 'Add company');
  await press(page, 'Auto populate by GSTIN');
  await page.getByLabel('GSTIN', { exact: true }).fill('24aazfm4821k1zr');
  await page.getByRole('button', { name: 'Submit' }).dblclick();
  await expect(page.getByRole('button', { name: 'Submit' })).toBeHidden();
  await expect(page.getByLabel('City')).toHaveValue('Surat');
  await page.getByLabel('Legal Business Name').fill(name);
  await page.getByRole('combobox', { name: 'Industry' }).click();
  await page.getByRole('option', { name: 'Textiles' }).click();
};

const choosePassword = async (page: Page) => {
  await page.getByRole('button', { name: 'Next' }).dblclick();
  await page.getByLabel('Password', { exact: true }).fill('open sesame');
  await page.getByLabel('Re - Enter Password').fill('open sesame');
  await page.getByRole('button', { name: 'Register' }).dblclick();
};

const openedCompany = async (page: Page): Promise<Company> => {
  const stored = await page.evaluate(() => ({ ...localStorage }));
  const { id, name } = JSON.parse(stored['pavora:SELECTED_COMPANY_DATA']);
  return { id, name, token: stored['pavora:COMPANY_ACCESS_TOKEN'] };
};

test('a new owner sets up a company by its GSTIN and writes invoices for two branches despite lost replies', async ({
  page,
  pavora,
}) => {
  test.slow();
  const owner = await createOwner();
  await pavora.signIn(owner.phone);
  await press(page, 'Add company');
  await press(page, 'Next');
  await expect(page.getByText('cannot be empty')).toHaveCount(7);
  await expect(page.getByText('should be of 6 characters')).toBeVisible();
  await press(page, 'Back');
  await fillForm(page, unique('Vraj Sarees'));
  await press(page, 'Company logo');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Gallery');
  await (await chooser).setFiles('assets/icon.png');
  // Waits for the picture, as the form cannot be sent while it is being read.
  await expect(page.getByRole('button', { name: 'Company logo' }).locator('img')).toHaveAttribute(
    'src',
    /^(blob|data):/,
  );
  await loseAnswer(page, /\/register\//);
  await choosePassword(page);
  await expect(page.getByText('Network Error')).toBeVisible();
  await press(page, 'Register');
  await page.getByRole('tab', { name: 'Items' }).waitFor();

  await press(page, 'Menu');
  await press(page, 'Bank Details');
  await press(page, 'Add bank Details');
  await page.getByLabel('Account name').fill('Vraj Sarees');
  await page.getByLabel('Account Number').fill('12345678');
  await page.getByLabel('IFSC Code').fill('hdfc0001234');
  await press(page, 'save');
  await expect(page.getByText('Account number invalid!')).toBeVisible();
  await page.getByLabel('Account Number').fill('123456789');
  await loseAnswer(page, /\/i-bank$/);
  await page.getByRole('button', { name: 'save' }).dblclick();
  await expect(page.getByText('Unable to add bank account!')).toBeVisible();
  await page.getByRole('button', { name: 'save' }).dblclick();
  await expect(page.getByRole('button', { name: /123456789.*HDFC Bank/s })).toHaveCount(1);
  await press(page, 'Back');

  await press(page, 'Menu');
  await page.getByRole('button', { name: /^Vraj Sarees/ }).click();
  await press(page, '+ add new Branch');
  await page.getByLabel('Branch Name').fill('Mumbai');
  await page.getByLabel('Address *').fill('8 Mangaldas Market');
  await page.getByLabel('Pincode *').fill('400002');
  await press(page, 'Save');
  await expect(page.getByText('cannot be empty')).toBeVisible();
  await page.getByRole('combobox', { name: 'Gst Business' }).click();
  await page.getByRole('option', { name: 'Unregistered Business' }).click();
  await page.getByLabel('GSTIN').fill('27AAPFU0939F1ZV');
  await press(page, 'Save');
  await expect(page.getByText('With a GSTIN, choose Regular or Composition')).toBeVisible();
  await page.getByRole('combobox', { name: 'Gst Business' }).click();
  await page.getByRole('option', { name: 'Regular GST Business' }).click();
  await loseAnswer(page, /\/i-branch$/);
  await page.getByRole('button', { name: 'Save' }).dblclick();
  await expect(page.getByText('Network Error')).toBeVisible();
  await page.getByRole('button', { name: 'Save' }).dblclick();
  await expect(page.getByText('Branches(2)')).toBeVisible();
  await press(page, 'Back');

  const company = await openedCompany(page);
  await shopOf(company).addParty('Kavya Stores', 'Gujarat');
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await page.getByRole('button', { name: /^Sales \(0\)/ }).click();
  /** Creates the first item, together with its group. */
  const makeItem = async () => {
    await page.getByPlaceholder('Enter items from inventory ...').fill('Saree');
    await press(page, '+ Add New Items');
    await press(page, 'Tax Percentage*');
    await press(page, 'GST 5%');
    await press(page, 'SAVE');
    await press(page, 'Type *');
    await press(page, 'Add Saree');
    await page.getByLabel('Price').fill('1000');
    await press(page, 'SAVE');
  };
  const writeInvoice = async (branch: string, isFirst = false) => {
    await press(page, 'Create voucher');
    await page.getByRole('button', { name: /#Autogenrated/ }).click();
    await page.getByRole('combobox', { name: 'Select Your Branch' }).click();
    await page.getByRole('option', { name: branch }).click();
    await press(page, 'ADD');
    await press(page, '+ add Party Details');
    await page.getByRole('button', { name: 'Kavya Stores' }).click();
    await press(page, '+ add line');
    await press(page, 'Add Items From Inventory');
    if (isFirst) await makeItem();
    await page.getByRole('button', { name: 'Saree' }).first().click();
    await press(page, 'ADD');
    await press(page, 'DONE');
    await page.getByRole('button', { name: 'SAVE' }).dblclick();
  };
  const invoices = page.getByRole('button', { name: /Kavya Stores.*Rs\.1050/s });
  for (const [index, branch] of ['Primary Location', 'Mumbai'].entries()) {
    await writeInvoice(branch, index === 0);
    await expect(invoices).toHaveCount(index + 1);
  }
  const wholeTime = 'startDate=2020-01-01&endDate=2100-01-01';
  const { data } = await callApi<{ data: { id: string }[] }>(company, 'GET', `~/vouchers/sales/page/1?${wholeTime}`);
  const vouchers = await Promise.all(
    data.map(({ id }) => callApi<{ branch: { name: string }; tax: object[] }>(company, 'GET', `~/vouchers/${id}`)),
  );
  expect(vouchers).toHaveLength(2);
  expect(vouchers.find(({ branch }) => branch.name === 'Mumbai')?.tax).toMatchObject([{ igst: 50, cgst: 0 }]);
  expect(vouchers.find(({ branch }) => branch.name !== 'Mumbai')?.tax).toMatchObject([{ igst: 0, cgst: 25 }]);

  // If the filter hides a new invoice from the list, a message says so.
  await press(page, 'Filter');
  await page.getByRole('checkbox', { name: 'Mumbai' }).click();
  await press(page, 'APPLY');
  await expect(invoices).toHaveCount(1);
  await writeInvoice('Primary Location');
  await expect(page.getByText('Voucher saved. The filter of the list may hide it')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Filter (applied)' })).toBeVisible();
  await expect(invoices).toHaveCount(1);
  await press(page, 'Back');

  // The invoices of a deleted branch still show its name.
  await press(page, 'Menu');
  await page.getByRole('button', { name: /^Vraj Sarees/ }).click();
  await page.getByRole('button', { name: /^Mumbai/ }).click();
  await press(page, 'Delete');
  await loseAnswer(page, /\/i-branches\/\w+$/);
  await press(page, 'Yes');
  await expect(page.getByText('Network Error')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('Branches(1)')).toBeVisible();
  await press(page, 'Back');
  await page.getByRole('button', { name: /^Sales \(3\)/ }).click();
  await expect(invoices.filter({ hasText: '(Mumbai)' })).toHaveCount(1);
});

test('a new owner can join a similar company that exists already, or create her own anyway', async ({
  page,
  pavora,
  context,
}) => {
  const name = unique('Yamuna Yarns');
  await createOwner(name);
  const owner = await createOwner();
  await pavora.signIn(owner.phone);
  await fillForm(page, `${name} Pvt Ltd`);
  await choosePassword(page);
  await page.getByRole('button', { name: /^Yamuna Yarns.*GSTIN/s }).click();
  await expect(page.getByText(`You sure you wanna join ${name}`)).toBeVisible();
  await page.getByRole('button', { name: 'Confirm' }).dblclick();
  await press(page, 'Go to Companies List');
  await expect(page.getByText('Request pending')).toBeVisible();

  await fillForm(page, `${name} Pvt Ltd`);
  await choosePassword(page);
  await loseAnswer(page, /\/register\//);
  for (const answer of ['Network Error', 'Shelves are Empty']) {
    await press(page, 'None of the above is my company');
    await page.getByRole('button', { name: 'Confirm' }).dblclick();
    await expect(page.getByText(answer)).toBeVisible();
  }
  await press(page, 'Menu');
  await press(page, 'Companies List');
  await expect(page.getByRole('button', { name: /^Yamuna Yarns/ })).toHaveCount(2);

  // The administrator of the backend approves her request, and her next login succeeds.
  const enter = async () => {
    await page.getByRole('button', { name: `${name} Request pending` }).click();
    await press(page, 'Yes');
    await page.getByLabel('Password', { exact: true }).fill('open sesame');
    await press(page, 'Login');
  };
  await enter();
  await expect(page.getByText('Your request to join this company has not been approved yet')).toBeVisible();
  const admin = await context.newPage();
  await admin.goto(await joinAddressOf(owner.phone));
  await press(admin, 'Let them in');
  await expect(admin.getByRole('heading', { name: 'Asha Rao is in' })).toBeVisible();
  await press(page, 'Login');
  await page.getByRole('tab', { name: 'Items' }).waitFor();
  await press(page, 'Menu');
  await page.getByRole('button', { name: /^Yamuna Yarns/ }).click();
  await page.getByText('Branches(1)').waitFor();
});

test('an owner who is told that her company is registered can register another one with the same form', async ({
  page,
  pavora,
}) => {
  const owner = await createOwner();
  await pavora.signIn(owner.phone);
  const [first, second] = [unique('Narmada Silks'), unique('Tapti Silks')];
  await fillForm(page, first);
  // Both times, she returns to the form before the reply arrives.
  await page.route(/\/register\//, (route) => press(page, 'Back').then(() => route.continue()), { times: 2 });
  await choosePassword(page);
  await expect(page.getByText(`${first} is registered`)).toBeVisible();
  await page.getByLabel('Legal Business Name').fill(second);
  await choosePassword(page);
  await expect(page.getByText(`${second} is registered`)).toBeVisible();
  // As the form has not changed since, this opens the second company instead of registering a third one.
  await choosePassword(page);
  await page.getByRole('tab', { name: 'Items' }).waitFor();
  await press(page, 'Menu');
  await press(page, 'Companies List');
  await expect(page.getByRole('button', { name: /^(Narmada|Tapti) Silks/ })).toHaveCount(2);
});

test('a user who stops waiting for a pincode look-up can type the city, and the look-up does not replace it', async ({
  page,
  pavora,
}) => {
  const owner = await createOwner();
  await pavora.signIn(owner.phone);
  await press(page, 'Add company');
  await page.route(/geocode/, () => undefined, { times: 1 });
  await page.getByLabel('Pincode').fill('560001');
  await press(page, 'Next');
  await press(page, 'Stop waiting');
  await page.getByLabel('City').fill('Yelahanka');
  await press(page, 'Next');
  await expect(page.getByLabel('State')).toHaveValue('Karnataka');
  await expect(page.getByLabel('City')).toHaveValue('Yelahanka');
});
