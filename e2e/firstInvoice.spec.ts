import type { Response, Route } from '@playwright/test';
import { callApi, expect, test } from './support/pavora';
import { createShop } from './support/shop';
import { addLine, compose, enter, firstDay, openVouchers, press, shown } from './support/vouchers';

test('the first invoice is written, found by search, corrected and shown as a PDF', async ({ page, pavora }) => {
  const shop = await createShop('Meera Garments');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  await shop.addItem('Shoe', 600, 18);
  await enter(pavora, shop);

  await openVouchers(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await press(page, '+ add Party Details');
  await page.getByRole('button', { name: 'Kavya Stores' }).click();

  await press(page, '+ add line');
  await addLine(page, 'Shirt', { Quantity: '4', Discount: '10' });
  await addLine(page, 'Shoe');
  await press(page, 'DONE');

  await press(page, '+ apply additional discount');
  await page.getByRole('textbox', { name: 'Discount' }).fill('10');
  await press(page, 'Back');
  await press(page, '+ apply other charges');
  await page.getByRole('combobox', { name: 'Select Account' }).click();
  await page.getByRole('option', { name: 'Other Charges' }).click();
  await page.getByRole('textbox', { name: 'Rupees' }).fill('100');
  await press(page, 'ADD');

  // Shirts for 900 and shoes for 600, each less 10 % and with its share of the charge: 870 at 5 % and 580 at 18 % GST.
  await expect(shown(page, 'Rs.147.90')).toBeVisible();
  await expect(shown(page, 'Rs.1597.90')).toBeVisible();
  await page.getByRole('combobox', { name: 'Rounding Off' }).click();
  await page.getByRole('option', { name: '1598' }).click();
  await expect(shown(page, 'Rs.1598.00')).toBeVisible();
  await page.getByRole('textbox', { name: 'Narration' }).fill('For Diwali');
  const verifier = page.getByRole('combobox', { name: 'Verified By' });
  await verifier.click();
  await page.getByRole('option', { name: shop.name }).click();
  await press(page, 'SAVE');

  await press(page, 'Search');
  await page.getByRole('textbox', { name: 'Search party name or Voucher No' }).fill('kavya');
  await page.getByRole('button', { name: /Kavya Stores.*Rs\.1598/s }).click();
  await expect(shown(page, 'Rs.1598.00')).toBeVisible();
  // The second click must not press UPDATE, which takes the place of the pencil.
  await page.getByRole('button', { name: 'Edit', exact: true }).dblclick();
  await expect(verifier).toHaveText(shop.name);
  await page.getByRole('button', { name: /^Total Lines/ }).click();
  await press(page, 'Delete line 2');
  await press(page, 'DONE');
  await press(page, 'Back');
  await press(page, 'No');
  // Shirts for 900 less 10 %, with the whole charge: 910 at 5 % GST.
  await expect(shown(page, 'Rs.955.50')).toBeVisible();
  await press(page, 'UPDATE');

  // The search results show the corrected total.
  await page.getByRole('button', { name: /Kavya Stores.*Rs\.955\.5/s }).click();
  await expect(page.getByRole('textbox', { name: 'Narration' })).toHaveValue('For Diwali');
  await press(page, 'More options');
  const isPdf = (reply: Response) => reply.ok() && reply.headers()['content-type'] === 'application/pdf';
  const preview = page.waitForResponse(isPdf);
  await page.getByRole('menuitem', { name: 'Print Preview' }).click();
  await preview;

  // iPhones would show only the first page of a longer invoice, so there it opens in a tab of its own.
  await press(page, 'Back');
  await page.evaluate(() => {
    Object.defineProperty(navigator, 'userAgent', { value: 'iPhone' });
    Reflect.deleteProperty(URL, 'canParse'); // It is missing in Safari 16.
  });
  await press(page, 'More options');
  await page.getByRole('menuitem', { name: 'Print Preview' }).click();
  const document = page.context().waitForEvent('response', isPdf);
  await page.getByRole('link', { name: /all pages/ }).click();
  await document;
});

test('an invoice survives a bad network: nothing typed is lost, and it is created only once', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Nisha Novelties');
  await shop.addParty('Kavya Stores', 'Goa');
  await shop.addItem('Shirt', 250, 5);
  await enter(pavora, shop);
  await openVouchers(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await compose(page, 'Kavya Stores', 'Shirt');
  await page.getByRole('textbox', { name: 'Narration' }).fill('Urgent');

  // The voucher is created, but the reply is lost. While the app waits for it, Back does not close the form.
  const creation = /vouchers\/sales\?payloadId=/;
  let giveUp = () => {};
  const givenUp = new Promise<void>((resolve) => (giveUp = resolve));
  const lose = (route: Route) => Promise.all([route.fetch(), givenUp]).then(() => route.abort());
  await page.route(creation, lose, { times: 1 });
  await press(page, 'SAVE');
  await press(page, 'Back');
  giveUp();
  await expect(page.getByText('Network Error')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Narration' })).toHaveValue('Urgent');

  await page.getByRole('button', { name: /^Total Lines/ }).click();
  await page.getByRole('button', { name: /^1\)/ }).click();
  await page.getByRole('textbox', { name: 'Quantity' }).fill('4');
  await press(page, 'UPDATE');
  await press(page, 'DONE');
  await expect(shown(page, 'Rs.1050.00')).toBeVisible();
  await page.getByRole('button', { name: 'SAVE' }).dblclick();
  const row = page.getByRole('button', { name: /Kavya Stores/ });
  await expect(row).toContainText('Rs.1050');
  await expect(row).toHaveCount(1);

  // A saved voucher that loads after the user has left it must not fill the next one.
  const opened = /\/vouchers\/[\da-f]+$/;
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route(opened, (route) => released.then(() => route.continue()));
  const late = page.waitForResponse(opened);
  await row.click();
  await press(page, 'Back');
  await press(page, 'Create voucher');
  await expect(page.getByText('#Autogenrated')).toBeVisible();
  release();
  await late;
  await expect(shown(page, '+ add Party Details')).toBeVisible();
  await expect(shown(page, 'Rs.0.00')).toHaveCount(2);
});

test('a purchase needs its supplier before its items, and has IGST if the supplier is in another state', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Tara Traders');
  await shop.addParty('Anand Mills', 'Gujarat', 'vendor');
  await shop.addItem('Shirt', 250, 5);
  await enter(pavora, shop);
  await openVouchers(page, /^Purchase \(0\)/);
  await press(page, 'Create voucher');
  await press(page, '+ add line');
  await expect(page.getByText('Please add party before adding items')).toBeVisible();

  await compose(page, 'Anand Mills', 'Shirt', { Quantity: '2' });
  await expect(shown(page, 'Rs.525.00')).toBeVisible();
  await press(page, 'SAVE');
  await expect(page.getByRole('button', { name: /Anand Mills.*Rs\.525/s })).toBeVisible();

  const wholeTime = 'startDate=2020-01-01&endDate=2100-01-01';
  const list = await callApi<{ data: { id: string }[] }>(
    shop.company,
    'GET',
    `~/vouchers/purchase/page/1?${wholeTime}`,
  );
  const saved = await callApi<{ tax: object[] }>(shop.company, 'GET', `~/vouchers/${list.data[0].id}`);
  expect(saved.tax).toMatchObject([{ igst: 25, cgst: 0, sgst: 0 }]);
});

test('two estimations become one invoice', async ({ page, pavora }) => {
  const shop = await createShop('Usha Umbrellas');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  await enter(pavora, shop);
  await openVouchers(page, /^Sales Estimation \(0\)/);
  const estimations = page.getByRole('button', { name: /Kavya Stores/ });
  for (const quantity of ['1', '3']) {
    await press(page, 'Create voucher');
    await compose(page, 'Kavya Stores', 'Shirt', { Quantity: quantity });
    await press(page, 'SAVE');
    await expect(estimations).toHaveCount(quantity === '1' ? 1 : 2);
  }

  await press(page, 'Select');
  for (const row of await page.getByText('Kavya Stores').all()) await row.click();
  await press(page, 'Create Sales Voucher');
  await expect(page.getByText('Sestimation linked to Sales Voucher')).toBeVisible();
  await expect(shown(page, 'Rs.1050.00')).toBeVisible();
  // Back does not ask, since the user has not entered anything.
  await press(page, 'Back');
  await press(page, 'Create Sales Voucher');
  const details = page.getByRole('button', { name: /^#Autogenrated/ });
  await details.click();
  const begin = firstDay();
  const issueDate = page.getByLabel('Issue date');
  await issueDate.fill(begin.replace('04-01', '03-31'));
  await press(page, 'ADD');
  await expect(page.getByText(/^Issue Date needs to be within Selected Financial Year/)).toBeVisible();
  await press(page, 'No');
  await issueDate.fill(begin);
  await press(page, 'ADD');
  await details.click();
  await press(page, 'ADD');
  await expect(details).toContainText('Sales account');
  await press(page, 'SAVE');
  await expect(page.getByText('Converted', { exact: true })).toHaveCount(2);
  await press(page, 'Back');
  await openVouchers(page, /^Sales \(1\)/);
  const invoice = page.getByRole('button', { name: /Kavya Stores.*Rs\.1050/s });
  await expect(invoice).toContainText(`01/04/${begin.slice(2, 4)}`);
});

test('the list keeps its scroll position while vouchers are selected and locked', async ({ page, pavora }) => {
  const shop = await createShop('Lata Lamps');
  const party = await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  for (let bill = 1; bill <= 45; bill += 1) await shop.addBill('sales', party.id, 1000 + bill);
  await enter(pavora, shop);
  await openVouchers(page, /^Sales \(45\)/);
  await expect(page.getByRole('tab', { name: 'All' })).toHaveText('Rs.20710.00+All(20+)');
  const oldest = page
    .getByRole('button', { name: /Rs\.1001\b/ })
    .or(page.getByRole('checkbox', { name: /Rs\.1001\b/ }));
  await page.getByText('Rs.1045').first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(oldest).toBeInViewport({ timeout: 300 });
  }).toPass();
  await expect(page.getByRole('tab', { name: 'All' })).toHaveText('Rs.46035.00All(45)');

  await press(page, 'Select');
  await oldest.click();
  await expect(page.getByText('1 Selected')).toBeVisible();
  await expect(oldest).toBeInViewport();
  await press(page, 'More options');
  const reloaded = page.waitForResponse(/vouchers\/sales\/page\/3/);
  await page.getByText('Read Lock', { exact: true }).click();
  await reloaded;
  await expect(page.getByText('1 Selected')).toBeHidden();
  await expect(oldest).toBeInViewport();
});
