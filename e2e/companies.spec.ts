import { createOwner, expect, mainApp, otpFor, Pavora, takePhoto, test } from './support/pavora';
import { interruptRequest } from './support/interruptRequest';
import { createShop } from './support/shop';
import { compose, enter, openVouchers, press } from './support/vouchers';

test('a company opens with its password and comes back after a reload', async ({ page, context, pavora }) => {
  const owner = await createOwner('Asha Sarees');
  await pavora.signIn(owner.phone);
  const company = page.getByRole('button', { name: 'Asha Sarees' });
  await company.waitFor();
  await context.setOffline(true);
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(page.getByText('Network Error')).toBeVisible();
  await expect(company).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByText('Network Error')).toBeHidden();
  await company.click();

  await page.getByLabel('Password', { exact: true }).fill('guess');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page.getByText('Invalid Password')).toBeVisible();
  await context.setOffline(true);
  await page.getByLabel('Password', { exact: true }).fill(owner.password);
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page.getByText('Network Error')).toBeVisible();
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page.getByRole('tab', { name: 'Items' })).toBeVisible();

  await page.reload();
  await expect(page.getByRole('tab', { name: 'Items' })).toBeVisible();
  await pavora.openMenu();
  await expect(page.getByText('Asha Sarees')).toBeVisible();
});

test('a tap closes a short error message, and a long one stays until the user closes it', async ({ page, pavora }) => {
  const owner = await createOwner('Bela Bangles');
  await pavora.signIn(owner.phone);
  await page.getByRole('button', { name: 'Bela Bangles' }).waitFor();
  const refuseWith = async (message: string) => {
    await page.route(/\/companies$/, (route) => route.fulfill({ status: 422, json: { error: { message } } }), {
      times: 1,
    });
    await press(page, 'Refresh');
  };
  const short = 'This is not possible while somebody else counts the stock. Please try again in a few minutes';
  await refuseWith(short);
  await page.getByText(short).click();
  await expect(page.getByText(short)).toBeHidden({ timeout: 3000 });

  const long = Array.from({ length: 30 }, (_, index) => `Bangle ${index} has been sold`).join(', ');
  await refuseWith(long);
  await expect(page.getByRole('dialog')).toContainText(long);
  await press(page, 'OK');
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('without "Keep me logged In" a reload asks for the company password', async ({ page, pavora }) => {
  const owner = await createOwner('Bina Books');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Bina Books', owner.password, { keepMe: false });
  await page.reload();
  await page.getByRole('button', { name: 'Bina Books' }).click();
  await expect(page.getByText('Enter password for Bina Books')).toBeVisible();
  // Phones must not begin a password with a capital, whether it is shown or not.
  const password = page.getByLabel('Password', { exact: true });
  await expect(password).toHaveAttribute('autocapitalize', 'none');
  await page.getByRole('button', { name: 'Show password' }).click();
  await expect(password).toHaveAttribute('type', 'text');
  await expect(password).toHaveAttribute('autocapitalize', 'none');
});

test('a forgotten company password is replaced after another OTP', async ({ page, pavora }) => {
  const owner = await createOwner('Chandra Cycles');
  await pavora.signIn(owner.phone);
  await page.getByRole('button', { name: 'Chandra Cycles' }).click();
  await page.getByRole('button', { name: 'Forgot Password' }).click();

  await page.getByLabel('Mobile No').fill('9000000001');
  await page.getByRole('button', { name: 'Get OTP' }).click();
  await expect(page.getByText('Enter registered mobile number')).toBeVisible();
  const before = await otpFor(owner.phone);
  await page.getByLabel('Mobile No').fill(owner.phone);
  await page.getByRole('button', { name: 'Get OTP' }).click();
  await page.getByLabel('Enter 6 Digit OTP here').waitFor();
  await pavora.enterOtp(await otpFor(owner.phone, { after: before }));

  await page.getByLabel('Enter new password', { exact: true }).fill('new secret');
  await page.getByLabel('Re enter new password').fill('new secre');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page.getByText('Passwords do not match')).toBeVisible();
  // A request with a mistyped password is delayed. When it arrives later, it must not replace the right password.
  await page.getByLabel('Enter new password', { exact: true }).fill('new secre');
  const deliver = await interruptRequest(page, /\/password\?/);
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page.getByText('Network Error')).toBeVisible();
  await page.getByLabel('Enter new password', { exact: true }).fill('new secret');
  await page.getByLabel('Re enter new password').fill('new secret');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page.getByRole('tab', { name: 'Items' })).toBeVisible();

  await deliver();
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Items' })).toBeVisible();
});

test('after the password changes on another phone, the app asks for it and keeps the draft', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Charu Chappals');
  await shop.addItem('Shoe', 100, 18);
  await shop.addItem('Lace', 10, 18);
  await shop.addParty('Pune Traders', 'Maharashtra');
  await enter(pavora, shop);
  await openVouchers(page, /^Sales \(/);
  await press(page, 'Create voucher');
  await compose(page, 'Pune Traders', 'Shoe', { Quantity: '3' });

  const enterPassword = async (password: string) => {
    await expect(page.getByText('Enter password for Charu Chappals')).toBeVisible();
    await page.getByLabel('Password', { exact: true }).fill(password);
    await press(page, 'Login');
  };
  await shop.setPassword(shop.company, 'second');
  await press(page, 'SAVE');
  await enterPassword('second');
  await expect(page.getByRole('button', { name: /Pune Traders.*Rs\.354/s })).toBeVisible();

  await shop.setPassword(shop.company, 'third');
  await page.reload();
  await enterPassword('third');
  await page.getByRole('button', { name: 'Lace', exact: true }).click({ delay: 700 });

  // If the company's login ends while a dialog waits for a reply, the password screen replaces the dialog. The request
  // succeeds afterwards.
  await press(page, 'Actions');
  await press(page, 'Delete Items');
  await shop.setPassword(shop.company, 'fourth');
  await press(page, 'Continue');
  await enterPassword('fourth');
  await expect(page.getByText('Successfully Deleted')).toBeVisible();
});

test('after a switch to another company, nothing of the first one is left', async ({ page, pavora }) => {
  const owner = await createOwner('Dhara Dairy', 'Esha Electricals');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Dhara Dairy', owner.password);
  await pavora.openMenu();
  await page.getByRole('button', { name: 'Companies List' }).click();
  await expect(page.getByLabel('Current company')).toBeVisible();

  const question = page.getByText('Are you sure you want to switch to Esha Electricals?');
  await page.getByRole('button', { name: 'Esha Electricals' }).click();
  await expect(question).toBeVisible();
  // A tap outside the dialog closes it.
  await page.locator('body').click({ position: { x: 10, y: 10 } });
  await expect(question).toBeHidden();
  await page.getByRole('button', { name: 'Esha Electricals' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();

  // From here on every request must be about the new company.
  const companyIds = new Set<string>();
  page.on('request', (request) => {
    const id = /i-companies\/([^/?]+)/.exec(request.url())?.[1];
    if (id) companyIds.add(id);
  });
  await pavora.enterPassword(owner.password);
  await pavora.openMenu();
  await expect(page.getByText('Esha Electricals', { exact: true })).toBeVisible();
  await expect(page.getByText('Dhara Dairy')).toHaveCount(0);
  expect([...companyIds]).toEqual([owner.companies[1].id]);

  await page.reload();
  await pavora.openMenu();
  await expect(page.getByText('Esha Electricals', { exact: true })).toBeVisible();
});

test('signing out leads back to the sign-in screen and clears all stored data', async ({ page, pavora }) => {
  const owner = await createOwner('Falguni Fabrics');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Falguni Fabrics', owner.password);
  await pavora.openMenu();
  const toldServer = page.waitForResponse(/sign-out/);
  await page.getByRole('button', { name: 'Signout' }).click();
  expect((await toldServer).status()).toBe(200);
  await expect(page.getByLabel('Mobile No')).toBeVisible();
  const kept = await page.evaluate(() => JSON.stringify({ ...localStorage, ...sessionStorage }));
  expect(kept).not.toContain('Falguni');
  expect(kept).not.toContain(owner.phone);

  await page.reload();
  await expect(page.getByLabel('Mobile No')).toBeVisible();
});

test('each browser tab has its own company, and signing out in one asks before it discards a draft in another', async ({
  page,
  context,
  pavora,
}) => {
  const shop = await createShop('Gauri Garments', 'Hema Hardware');
  await shop.addItem('Shoe', 100, 18);
  await shop.addParty('Pune Traders', 'Maharashtra');
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Gauri Garments', shop.password, { keepMe: false });
  await openVouchers(page, /^Sales \(/);
  await press(page, 'Create voucher');
  await compose(page, 'Pune Traders', 'Shoe');

  const other = new Pavora(await context.newPage());
  await other.page.goto(mainApp());
  await other.openCompany('Hema Hardware', shop.password);
  await press(page, 'SAVE');
  await page.getByRole('button', { name: /^Pune Traders/ }).waitFor();
  const third = new Pavora(await context.newPage());
  await third.page.goto(mainApp());
  await third.openMenu();
  await expect(third.page.getByText('Hema Hardware', { exact: true })).toBeVisible();

  await press(page, 'Create voucher');
  await compose(page, 'Pune Traders', 'Shoe', { Quantity: '2' });
  await other.openMenu();
  await other.page.getByRole('button', { name: 'Signout' }).click();
  await expect(third.page.getByLabel('Mobile No')).toBeVisible();
  await press(page, 'No');
  await press(page, 'SAVE');
  await page.getByLabel('Mobile No').fill(shop.phone);
  const after = await otpFor(shop.phone);
  await press(page, 'Get OTP');
  await pavora.enterOtp(await otpFor(shop.phone, { after }));
  await page.getByLabel('Password', { exact: true }).fill(shop.password);
  await press(page, 'Login');
  await expect(page.getByRole('button', { name: /^Pune Traders/ })).toHaveCount(2);
});

test('a photo from the gallery becomes the logo of the company, and is not stored larger than needed', async ({
  page,
  pavora,
}) => {
  const buffer = await takePhoto(page);
  const owner = await createOwner('Indu Interiors');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Indu Interiors', owner.password);
  await pavora.openMenu();
  const logo = page.getByRole('button', { name: 'Change company logo' });
  await logo.click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Gallery' }).click();
  await (await chooser).setFiles({ name: 'sign.jpg', mimeType: 'image/jpeg', buffer });
  await expect(page.getByText('Company image Updated Successfully')).toBeVisible();

  await page.reload();
  await pavora.openMenu();
  const picture = logo.locator('img');
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(2000);
});

test('the name on bills changes with that of the company until it is another one', async ({ page, pavora }) => {
  const owner = await createOwner('Jaya Jewels');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Jaya Jewels', owner.password);
  await pavora.openMenu();
  const company = page.getByRole('button', { name: /^Jaya Jewels/ });
  await company.click();
  await page.getByText('Company Details').waitFor();
  await company.click();
  const [name, printName] = ['Company Name', 'Print Name'].map((field) => page.getByRole('textbox', { name: field }));
  await name.fill('Jaya Jewellers');
  await expect(printName).toHaveValue('Jaya Jewellers');
  await printName.fill('Jaya');
  // Erased letter by letter, the company's name becomes "Jaya" too.
  for (const typed of ['Jaya', 'Jaya Gems']) await name.fill(typed);
  await expect(name).toHaveValue('Jaya Gems');
  await expect(printName).toHaveValue('Jaya');
});

test('an open page switches to the new version of the app after an update', async ({ page, pavora }) => {
  const owner = await createOwner('Udaya Umbrellas');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Udaya Umbrellas', owner.password);
  const company = page.getByRole('button', { name: /^Udaya Umbrellas/ });
  await page.route(/\/CompanyDetail-/, (route) => route.fulfill({ status: 404 }));
  await pavora.openMenu();
  const checked = page.waitForResponse(`${mainApp()}/`);
  await company.click();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  // The app has looked for a new version, and found none yet.
  await checked;

  await page.route(`${mainApp()}/`, async (route) => {
    const reply = await route.fetch();
    if (route.request().resourceType() === 'document') {
      await page.unrouteAll({ behavior: 'ignoreErrors' });
      return route.fulfill({ response: reply });
    }
    return route.fulfill({ response: reply, body: (await reply.text()).replace(/index-\w+/, 'index-newer') });
  });
  await press(page, 'Try again');
  await pavora.openMenu();
  await company.click();
  await expect(page.getByText('Industry Type:')).toBeVisible();
});
