import { createOwner, expect, test } from './support/pavora';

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
