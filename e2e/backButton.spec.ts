import { createOwner, expect, test } from './support/pavora';
import { createShop } from './support/shop';
import { enter, openVouchers, press } from './support/vouchers';

test("the browser's back button closes the menu, then the screen, and leaves the app at home", async ({
  page,
  pavora,
}) => {
  const owner = await createOwner('Devi Dairy');
  await page.goto('about:blank');
  await pavora.signIn(owner.phone);
  await page.getByRole('button', { name: 'Devi Dairy' }).click();
  await page.getByLabel('Password', { exact: true }).waitFor();
  await page.goBack();
  await expect(page.getByText('Companies List')).toBeVisible();
  await pavora.openCompany('Devi Dairy', owner.password);

  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await pavora.openMenu();
  await page.getByText('Bank Details').click();
  await expect(page.getByRole('tab', { name: 'Vouchers' })).toBeHidden();
  await page.goBack();
  await expect(page.getByRole('tab', { name: 'Vouchers', selected: true })).toBeVisible();

  await pavora.openMenu();
  await expect(page.getByText('Signout')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Signout')).toBeHidden();
  expect(new URL(page.url()).search).toBe('');

  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('going back asks before it discards entries, and does not ask if there are none', async ({ page, pavora }) => {
  const shop = await createShop('Kiran Kurtis');
  await shop.addParty('Anand Mills', 'Gujarat');
  await enter(pavora, shop);
  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: /^Anand Mills/ }).click();
  await page.getByRole('button', { name: /^Anand Mills.*Balance/s }).click();
  const days = page.getByRole('textbox', { name: 'Credit Days' });
  const question = page.getByRole('dialog', { name: 'Leave without saving?' });

  await press(page, '0 Days');
  await days.click();
  await press(page, 'Back');
  await press(page, '0 Days');
  await days.fill('45');
  for (const goBack of [() => press(page, 'Back'), () => page.goBack()]) {
    await goBack();
    await expect(question).toBeVisible();
    await press(page, 'No');
    await expect(days).toHaveValue('45');
  }
  await press(page, 'SAVE');
  await press(page, '45 Days');
  await days.fill('60');
  await press(page, 'Back');
  await press(page, 'Yes');
  await expect(page.getByRole('button', { name: '45 Days' })).toBeVisible();

  // Saving waits for the look-up of the pincode. Nothing has been sent yet, so Back has to ask.
  await page.route(/geocode/, () => {});
  await page.getByRole('button', { name: /^1 Camp Road/ }).click();
  await page.getByRole('textbox', { name: 'Pincode *' }).fill('560001');
  await press(page, 'SAVE');
  await press(page, 'Back');
  await press(page, 'Yes');

  await page.reload();
  await openVouchers(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await press(page, 'Back');
  await press(page, 'Create voucher');
  await press(page, '+ add Party Details');
  await page.getByRole('button', { name: /^Anand Mills/ }).click();
  await press(page, 'Back');
  await press(page, 'Yes');
  await press(page, 'Back');
  await page.getByRole('button', { name: /^Receipt \(0\)/ }).click();
  await press(page, 'Create voucher');
  await press(page, '+ add Transaction Details');
  await press(page, 'DONE');
  await page.getByRole('button', { name: /^Cash/ }).waitFor();
  await press(page, 'Back');
  await press(page, 'Yes');
  await expect(page.getByRole('button', { name: 'Create voucher' })).toBeVisible();
});
