import type { Locator, Page } from '@playwright/test';
import { callApi, createOwner, expect, raiseKeyboard, test } from './support/pavora';
import { createShop } from './support/shop';

/**
 * Taps the same place twice in quick succession. The second tap hits whatever is there by then. A busy phone passes it
 * on later than the finger has touched.
 */
const tapTwice = async (page: Page, target: Locator, { busyFor = 0 } = {}) => {
  // Waits until the target accepts taps.
  await target.click({ trial: true });
  const { x, y, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  // Not the middle of a wide field, as one that takes its place may be narrow.
  const touchPoints = [{ x: x + Math.min(width / 2, 60), y: y + height / 2 }];
  const finger = await page.context().newCDPSession(page);
  const tap = async (timestamp: number) => {
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp });
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  };
  const start = Date.now() / 1000;
  await tap(start);
  await page.waitForTimeout(120 + busyFor);
  await tap(start + 0.12);
};

/** Holds back requests to this address until the returned function is called. */
const holdBack = async (page: Page, address: string) => {
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route(address, async (route) => {
    await released;
    await route.continue();
  });
  return release;
};

test('a double tap does the same as a single tap', async ({ page, pavora }) => {
  const owner = await createOwner('Ila Interiors', 'Jaya Jewels');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Ila Interiors', owner.password);

  await tapTwice(page, page.getByRole('button', { name: 'Menu' }));
  await expect(page.getByRole('button', { name: 'Companies List' })).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('My Profile')).toBeHidden();

  await tapTwice(page, page.getByRole('button', { name: 'Companies List' }));
  await expect(page.getByRole('heading', { name: 'Companies List' })).toBeVisible();
  await tapTwice(page, page.getByRole('button', { name: 'Jaya Jewels' }), { busyFor: 600 });
  const question = page.getByText('Are you sure you want to switch to Jaya Jewels?');
  await tapTwice(page, page.getByRole('button', { name: 'Yes' }));
  await expect(page.getByText('Enter password for Jaya Jewels')).toBeVisible();
  await expect(question).toBeHidden();

  await page.getByRole('button', { name: 'Forgot Password' }).click();
  await page.getByRole('heading', { name: 'Jaya Jewels' }).waitFor();
  await page.getByLabel('Mobile No').waitFor();
  await tapTwice(page, page.getByRole('button', { name: 'Back' }));
  await expect(page.getByText('Enter password for Jaya Jewels')).toBeVisible();

  // Another screen's Back has just been pressed in the same place, so the browser reports a double click. It is still
  // the first click on this button, and has to work.
  await page.getByRole('button', { name: 'Back' }).click({ trial: true });
  await page.getByRole('button', { name: 'Back' }).hover();
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await expect(page.getByText('Enter password for Jaya Jewels')).toBeHidden();
});

test('the second of two quick taps does not press a button that has just appeared in that place', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Gita Garments');
  await shop.addItem('Shirt', 500, 5);
  for (const name of ['Amla', 'Bela', 'Chitra', 'Dipa', 'Esha', 'Farah']) await shop.addParty(name, 'Maharashtra');
  await page.route('**/businesses/page/*', (route) => route.abort());
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Gita Garments', shop.password);
  await page.getByRole('tab', { name: 'Parties' }).click();
  const again = page.getByRole('button', { name: 'Try again' });
  await again.waitFor();
  await page.unroute('**/businesses/page/*');
  await again.click();
  await page.getByRole('button', { name: /^Farah/ }).waitFor();
  const profiles: string[] = [];
  page.on('request', (request) => request.url().includes('party-profile') && profiles.push(request.url()));
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });

  await page.getByRole('tab', { name: 'Items' }).click();
  await tapTwice(page, page.getByRole('button', { name: 'Show Qty of Shirt' }));
  // The tabs can still be pressed, so the second tap has not opened the item.
  await page.getByRole('tab', { name: 'Parties' }).click();
  expect(profiles).toEqual([]);
});

test('a double tap on an amount selects it, although the form scrolls after the first tap', async ({
  page,
  pavora,
}) => {
  await page.setViewportSize({ width: 412, height: 780 });
  const shop = await createShop('Geeta Glass');
  await shop.addItem('Vase', 200, 5);
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Geeta Glass', shop.password);
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await press(/^Sales \(0\)/);
  await press('Create voucher');
  await press('+ add line');
  await press('Add Items From Inventory');
  await press(/^Vase/);
  await expect(page.getByLabel('Quantity')).toBeFocused();
  await raiseKeyboard(page, 480);
  // Waits until the form has stopped scrolling.
  await page.waitForTimeout(600);

  // After the first tap, the discount is where the price was.
  await tapTwice(page, page.getByLabel('Price', { exact: true }));
  await page.keyboard.type('150');
  await tapTwice(page, page.getByLabel('Quantity'));
  await page.keyboard.type('3');
  await expect(page.getByText('Amount: Rs.450')).toBeVisible();
});

test('tapping again while the profile of a party is loading opens it only once', async ({ page, pavora }) => {
  const shop = await createShop('Hema Hardware');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Hema Hardware', shop.password);
  await page.getByRole('tab', { name: 'Parties' }).click();
  const release = await holdBack(page, '**/party-profile/*');
  const party = page.getByRole('button', { name: 'Kavya Stores' });
  await party.click();
  const filter = page.getByRole('button', { name: 'Filter' });
  await filter.waitFor();
  await party.click();
  await page.waitForTimeout(600);
  await party.click();
  release();
  await page.getByRole('button', { name: '0 Days' }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(filter).toBeVisible();
});

test('an impatient tap does not confirm a message that has just appeared', async ({ page, pavora }) => {
  const { company, phone, password } = await createShop('Hina Handlooms');
  const [cash] = await callApi<object[]>(company, 'GET', '~/accounts/cash-in-hand');
  await callApi(company, 'POST', '~/accounts', { ...cash, balance: '500', replaces: [] });
  await pavora.signIn(phone);
  await pavora.openCompany('Hina Handlooms', password);
  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: 'Parties' }).click();
  await page.getByRole('menuitem', { name: 'Accounts' }).click();
  await page.getByRole('button', { name: 'Add account' }).click();
  await page.getByRole('textbox', { name: 'Account name' }).fill('Cash');
  await page.getByRole('combobox', { name: 'Under Group' }).click();
  await page.getByRole('option', { name: 'Cash-in-Hand' }).click();
  await page.getByRole('textbox', { name: 'Opening Balance' }).fill('5');
  const release = await holdBack(page, '**/accounts');
  const add = page.getByRole('button', { name: 'ADD' });
  const { x = 0, y = 0 } = (await add.boundingBox()) ?? {};
  await add.click();
  await page.waitForTimeout(600);
  release();
  await page.getByText('Press ADD again to replace it').waitFor();
  await page.touchscreen.tap(x + 10, y + 10);
  await page.waitForTimeout(600);
  expect(await callApi(company, 'GET', '~/accounts/cash-in-hand')).toMatchObject([{ balance: 500 }]);
});

test('a press opens the row it began on, even if the list moves meanwhile', async ({ page, pavora }) => {
  const shop = await createShop('Hiral Hosiery');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addParty('Leela Laces', 'Maharashtra');
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Hiral Hosiery', shop.password);
  await page.getByRole('tab', { name: 'Parties' }).click();
  const party = page.getByRole('button', { name: 'Kavya Stores' });
  await party.waitFor();
  await shop.addParty('Anand Mills', 'Maharashtra');
  const release = await holdBack(page, '**/businesses/page/*');
  await page.getByRole('button', { name: 'Refresh' }).click();
  // Waits until the list accepts taps.
  await party.click({ trial: true });
  const { x = 0, y = 0 } = (await party.boundingBox()) ?? {};
  const finger = await page.context().newCDPSession(page);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 60, y: y + 20 }] });
  release();
  await page.getByRole('button', { name: 'Anand Mills' }).waitFor();
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect(page.getByRole('main', { name: 'Kavya Stores' })).toBeVisible();
});

test('a dialog opens only once, however long its code takes to load', async ({ page, pavora }) => {
  const owner = await createOwner('Kala Knits', 'Lata Lamps');
  const release = await holdBack(page, '**/DialogHost-*.js');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Kala Knits', owner.password);
  await pavora.openMenu();
  await page.getByRole('button', { name: 'Companies List' }).click();
  await page.getByLabel('Current company').waitFor();
  const row = page.getByRole('button', { name: 'Lata Lamps' });
  await tapTwice(page, row);
  await page.getByLabel('Loading').waitFor();
  await tapTwice(page, page.getByLabel('Loading'));

  release();
  await page.getByRole('button', { name: 'No' }).click();
  await expect(page.getByText('Are you sure you want to switch')).toBeHidden();
  await row.click();
  await expect(page.getByText('Are you sure you want to switch')).toBeVisible();
});

test('a screen whose code is still loading has a Back button, and opens once the code has arrived', async ({
  page,
  pavora,
}) => {
  const owner = await createOwner('Mira Motors');
  const release = await holdBack(page, '**/CompanyPasswordEntry-*.js');
  await pavora.signIn(owner.phone);
  const row = page.getByRole('button', { name: 'Mira Motors' });
  await row.click();
  await page.getByLabel('Loading').waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await row.click();
  release();
  await pavora.enterPassword(owner.password);
});

test('the code of the next screens loads by itself once the home tabs are open', async ({ page, pavora }) => {
  const owner = await createOwner('Nina Notebooks');
  const arrived: string[] = [];
  page.on('requestfinished', (request) => arrived.push(request.url()));
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Nina Notebooks', owner.password);
  await expect.poll(() => arrived.some((url) => url.includes('VoucherTabScreen'))).toBe(true);
  await page.context().setOffline(true);
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await expect(page.getByRole('heading', { name: 'Vouchers' })).toBeVisible();
});
