import type { Locator, Page } from '@playwright/test';
import { createOwner, expect, mainApp, newPhone, raiseKeyboard, test } from './support/pavora';
import { createShop } from './support/shop';

/** Simulates how an iPhone moves the page up. `offsetTop` keeps its value for a moment when the page is moved back. */
const movePageUp = (page: Page) =>
  page.evaluate(() => {
    document.documentElement.style.paddingBottom = '300px';
    window.scrollTo(0, 300);
    Object.defineProperty(visualViewport, 'offsetTop', { value: 300 });
  });

test('the last field of a form and its button stay in sight above the keyboard', async ({ page, pavora }) => {
  await page.addInitScript(() => Object.defineProperty(navigator, 'userAgent', { value: 'iPhone' }));
  // The browser scrolls to the tapped field as well, and the app hears of it too late.
  await page.addInitScript(() => addEventListener('scroll', (event) => event.stopPropagation(), true));
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(mainApp());
  await pavora.passIntroduction();
  await pavora.askForOtp(newPhone());
  const otp = page.getByLabel('Enter 6 Digit OTP here');
  const verify = page.getByRole('button', { name: 'Verify' });
  await otp.click();
  await otp.evaluate((field) => field.scrollIntoView());

  const keyboardTop = 380;
  await movePageUp(page);
  await raiseKeyboard(page, keyboardTop);
  const expectAboveKeyboard = async (part: Locator) => {
    await expect(async () => {
      const box = await part.boundingBox();
      expect(box && box.y + box.height).toBeLessThanOrEqual(keyboardTop);
      expect(box?.y).toBeGreaterThan(55);
    }).toPass();
  };
  await expectAboveKeyboard(otp);
  await expectAboveKeyboard(verify);

  // The arrow above an iPhone's keyboard leads to the next field, and the browser scrolls to it just after the focus.
  await otp.evaluate((field) => field.scrollIntoView({ block: 'end' }));
  await page.getByLabel('Your Email').evaluate((field) => {
    field.focus({ preventScroll: true });
    field.scrollIntoView({ block: 'nearest' });
  });
  await expectAboveKeyboard(verify);
  await expect(page.getByRole('heading', { name: 'PAVORA' })).toBeInViewport();
});

test('the header stays in sight in Android browsers while the keyboard is open', async ({ page, pavora }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.addInitScript(() => Object.defineProperty(visualViewport, 'scale', { value: 1 }));
  await page.goto(mainApp());
  await pavora.passIntroduction();
  await pavora.askForOtp(newPhone());
  const otp = page.getByLabel('Enter 6 Digit OTP here');
  await otp.click();

  // Zoomed in, the browser shows only a part of the page, and moves it to the field as it does above a keyboard.
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setPageScaleFactor', { pageScaleFactor: 2 });
  await otp.evaluate((field) => field.scrollIntoView({ block: 'center' }));
  await expect.poll(() => page.evaluate(() => visualViewport?.offsetTop)).toBe(0);
  await expect.poll(async () => (await otp.boundingBox())?.y).toBeLessThan(300);
});

test('a long comment stays above the keyboard on an Android phone held sideways', async ({ page, pavora }) => {
  await page.setViewportSize({ width: 740, height: 360 });
  await page.addInitScript(() => Object.defineProperty(visualViewport, 'scale', { value: 1 }));
  const shop = await createShop('Kala Kendra');
  await shop.addParty('Kavya', 'Maharashtra');
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);
  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: /^Kavya/ }).click();
  await page.getByRole('button', { name: 'Internal notes' }).click();
  const comment = page.getByLabel('Add a comment');
  await comment.click();

  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setPageScaleFactor', { pageScaleFactor: 2 });
  await comment.pressSequentially('Call\n'.repeat(6), { delay: 60 });
  // The header and the whole field are higher than what the keyboard leaves, so the page has to stay moved up.
  const lastLine = () =>
    comment.evaluate((field) => {
      const { offsetTop = 0, height = 0 } = visualViewport ?? {};
      return field.getBoundingClientRect().bottom - offsetTop - height;
    });
  await expect.poll(lastLine).toBeLessThan(12);
});

test('the last hit of a search can be scrolled above the keyboard', async ({ page, pavora }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  const shop = await createShop('Kala Kendra');
  for (const name of ['Anand', 'Kavya', 'Kamal', 'Karan', 'Kanta', 'Kalpana']) await shop.addParty(name, 'Maharashtra');
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);
  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('textbox').fill('ka');
  const hits = page.getByRole('button', { name: /^Ka/ });
  await expect(hits).toHaveCount(5);
  await expect(page.getByRole('button', { name: 'Anand' })).toBeHidden();

  await raiseKeyboard(page, 350);
  await hits.first().hover();
  await page.mouse.wheel(0, 2000);
  await expect(async () => {
    const box = await hits.last().boundingBox();
    expect(box && box.y + box.height).toBeLessThanOrEqual(350);
  }).toPass();
});

test('the button that shows a password is easy to hit and leaves the focus in the field', async ({ page, pavora }) => {
  const owner = await createOwner('Indu Imports', 'Jaya Jewels');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Indu Imports', owner.password);
  await pavora.openMenu();
  await page.getByRole('button', { name: 'Companies List' }).click();
  await page.getByRole('button', { name: 'Jaya Jewels' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();

  // The password field gets the focus once the dialog has closed.
  const password = page.getByLabel('Password', { exact: true });
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(password).toBeFocused();

  const eye = await page.getByRole('button', { name: 'Show password' }).boundingBox();
  if (!eye) throw new Error('There is no eye');
  for (const [x, y] of [
    [eye.x + 2, eye.y + 2],
    [eye.x + 42, eye.y + 42],
  ]) {
    const before = await password.getAttribute('type');
    await page.touchscreen.tap(x, y);
    await expect(password).not.toHaveAttribute('type', before ?? '');
    await expect(password).toBeFocused();
  }

  // After a wrong password, the field keeps the focus.
  await page.keyboard.type('guess');
  await page.getByRole('button', { name: 'Login' }).tap();
  await expect(page.getByText('Invalid Password')).toBeVisible();
  await expect(password).toBeFocused();
});

test('a drop-down whose values have not loaded says so, and loads them again', async ({ page, pavora }) => {
  const owner = await createOwner('Uma Umbrellas');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Uma Umbrellas', owner.password);
  await page.route('**/team/names', (route) => route.abort());
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await page.getByRole('button', { name: /^Sales \(0\)/ }).click();
  await page.getByRole('button', { name: 'Create voucher' }).click();
  const verifiedBy = page.getByRole('combobox', { name: 'Verified By' });
  await verifiedBy.click();
  await expect(page.getByText('Network Error')).toBeVisible();
  await page.unroute('**/team/names');
  // A request that never gets a reply must not block the next one.
  await page.route('**/team/names', () => undefined, { times: 1 });
  await verifiedBy.click();
  // An open list has the focus. Before that, it ignores Escape.
  await expect(verifiedBy).not.toBeFocused();
  await page.keyboard.press('Escape');
  await verifiedBy.click();
  await page.getByRole('option', { name: owner.name }).click();
  await expect(verifiedBy).toContainText(owner.name);
});

test('a refused form focuses its first invalid field, and a form being sent takes no input', async ({
  page,
  pavora,
}) => {
  await page.setViewportSize({ width: 360, height: 400 });
  const owner = await createOwner('Veena Veils');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Veena Veils', owner.password);
  await pavora.openMenu();
  await page.getByRole('button', { name: /^Veena Veils/ }).click();
  await page.getByRole('button', { name: '+ add new Branch' }).click();
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const save = page.getByRole('button', { name: 'Save', exact: true });

  await field('Pincode *').fill('400002');
  await expect(field('State')).toHaveValue('Maharashtra');
  await field('GSTIN').click();
  await expect(field('Branch Name')).not.toBeInViewport();
  await save.click();
  await expect(page.getByText('Please fill details properly')).toBeVisible();
  await expect(field('Branch Name')).toBeInViewport({ ratio: 1 });
  await expect(field('Branch Name')).toBeFocused();
  await page.keyboard.type('Mumbai');
  await field('Address *').fill('8 Mangaldas Market');
  await save.click();
  const business = page.getByRole('combobox', { name: 'Gst Business' });
  await expect(business).toBeFocused();
  await business.click();
  await page.getByRole('option', { name: 'Regular GST Business' }).click();

  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/\/i-branch$/, (route) => isAnswered.then(() => route.abort()), { times: 1 });
  await field('Branch Name').click();
  await page.keyboard.press('End');
  const isSent = page.waitForRequest(/\/i-branch$/);
  await save.click();
  await isSent;
  await page.keyboard.type('East');
  await page.getByLabel('Address *').focus();
  await page.keyboard.type('East');
  answer();
  await expect(page.getByText('Network Error')).toBeVisible();
  await expect(field('Branch Name')).toHaveValue('Mumbai');
  await expect(field('Address *')).toHaveValue('8 Mangaldas Market');
  // The focus returns to the field that the user was typing in.
  await expect(field('Branch Name')).toBeFocused();
  await page.keyboard.type(' East');
  await save.click();
  await expect(page.getByRole('button', { name: /^Mumbai East/ })).toBeVisible();
});
