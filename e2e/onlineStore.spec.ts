import { randomInt } from 'node:crypto';
import { callApi, expect, test } from './support/pavora';
import { createShop } from './support/shop';

test('an online store opens under a name, shows its items to buyers, and closes', async ({ page, pavora }) => {
  const shop = await createShop('Kiran & Co. Kurtis');
  await shop.addItem('Kurti', 450, 5);
  const items = await callApi<{ data: { id: number }[] }>(shop.company, 'GET', '~/items/page/1?isBasicType=all');
  await callApi(shop.company, 'PUT', '~/items/visibility/true', { itemIds: [items.data[0].id] });
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Kiran & Co. Kurtis', shop.password);
  await pavora.openMenu();
  const entry = page.getByRole('button', { name: /^Bazrio - Digital Store/ });
  await entry.click();
  const status = page.getByRole('switch');
  await status.click();
  // Without a name there is no store yet.
  await expect(page.getByText('Your Bazrio is Offline')).toBeVisible();
  await page.goBack();
  await pavora.openMenu();
  await expect(entry).toContainText('Offline');
  await entry.click();
  await status.click();
  const name = page.getByLabel('Enter Shop Name');
  await expect(name).toHaveValue('Kiran-Co-Kurtis');
  // If this test is repeated, the store of the first try still has its name.
  const number = randomInt(1_000_000);
  await name.fill(`Kiran & Co. ${number}`);
  await expect(name).toHaveValue(`kiranco${number}`);
  await page.route(/update-e-shop/, (route) => route.abort(), { times: 1 });
  await page.getByRole('button', { name: 'Create Bazrio' }).dblclick();
  await expect(page.getByText('Network Error!')).toBeVisible();
  // The store opens, but the reply is lost.
  await page.route(/update-e-shop/, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await page.getByRole('button', { name: 'Create Bazrio' }).dblclick();
  await expect(page.getByText('Your Bazrio is Online')).toBeVisible();

  const opening = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'View Bazrio' }).click();
  const store = await opening;
  await expect(store.getByText('Kurti', { exact: true })).toBeVisible();

  // The request never arrives, so the store stays open.
  await page.route(/e-shop\/disable/, (route) => route.abort(), { times: 1 });
  await status.click();
  await expect(page.getByText('Unable to update shop!')).toBeVisible();
  await expect(page.getByText('Your Bazrio is Online')).toBeVisible();
  // The store closes, but the reply is lost.
  await page.route(/e-shop\/disable/, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await status.click();
  await expect(page.getByText('Unable to update shop!')).toBeVisible();
  await expect(page.getByText('Your Bazrio is Offline')).toBeVisible();
  await expect(async () => {
    await store.reload();
    await expect(store.getByText('This link leads nowhere')).toBeVisible({ timeout: 1000 });
  }).toPass();
});
