import { callApi, expect, test } from './support/pavora';
import { createShop } from './support/shop';

test('a long list of parties loads page by page, can be searched, and survives a failed refresh', async ({
  page,
  context,
  pavora,
}) => {
  const shop = await createShop('Pooja Papers');
  for (let number = 10; number < 55; number += 1) await shop.addParty(`Party ${number}`, 'Gujarat');
  await shop.addParty('Zari House', 'Gujarat');
  const pages: string[] = [];
  page.on('request', (request) => {
    const number = /businesses\/page\/(\d+)\?$/.exec(request.url())?.[1];
    if (number) pages.push(number);
  });
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Pooja Papers', shop.password);

  const row = (name: string) => page.getByRole('button', { name });
  const scrollTo = async (name: string, step: number) => {
    await page.mouse.move(200, 500);
    await expect(async () => {
      await page.mouse.wheel(0, step);
      await expect(row(name)).toBeInViewport({ timeout: 200 });
    }).toPass();
  };

  // The first page has already loaded with the company, and is refreshed when the tab opens. If the user reaches its
  // end during the refresh, the other pages still load, each only once.
  const late = new Promise((resolve) => setTimeout(resolve, 1500));
  await page.route(/businesses\/page\/1\?$/, (route) => late.then(() => route.continue()), { times: 1 });
  await page.getByRole('tab', { name: 'Parties' }).click();
  await scrollTo('Zari House', 600);
  expect(pages).toEqual(['1', '1', '2', '3']);
  // The last row can be scrolled up until the "Add party" button no longer covers it.
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    const [last, button] = [await row('Zari House').boundingBox(), await row('Add party').boundingBox()];
    expect(last!.y + last!.height).toBeLessThan(button!.y);
  }).toPass();

  // The search replaces the stored rows of the list. When it closes, all rows and the scroll position are back.
  await page.getByRole('button', { name: 'Search' }).click();
  await scrollTo('Party 25', 600);
  await page.getByPlaceholder('Enter Party Name...').fill('party 3');
  await expect(row('Party 25')).toBeHidden();
  await expect(row('Party 30')).toBeInViewport();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(row('Zari House')).toBeInViewport();
  // The vouchers tab loads the first page of parties again. The list must keep its other pages.
  const loaded = page.waitForResponse(/businesses\/page\/1\?$/);
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await loaded;
  await page.getByRole('tab', { name: 'Parties' }).click();
  await expect(row('Zari House')).toBeInViewport();

  await scrollTo('Party 10', -2000);
  await context.setOffline(true);
  await row('Refresh').click();
  await expect(page.getByText('Network Error')).toBeVisible();
  await expect(row('Party 10')).toBeVisible();

  // A list that could not be loaded must not claim to be empty.
  await page.getByRole('button', { name: 'Parties' }).click();
  await page.getByRole('menuitem', { name: 'Accounts' }).click();
  await expect(row('Try again')).toBeVisible();
  await expect(page.getByText('You Currently have no Accounts')).toBeHidden();
  await context.setOffline(false);
  await row('Try again').click();
  await expect(row('Cash')).toBeVisible();
});

test('a list of ten thousand parties can be scrolled to its end in one go', async ({ page, pavora }) => {
  const shop = await createShop('Qureshi Quilts');
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Qureshi Quilts', shop.password);
  const data = Array.from({ length: 10_000 }, (_, index) => ({ id: `${index}`, name: `Party ${index + 1}` }));
  await page.route('**/businesses/page/**', (route) => route.fulfill({ json: { data, totalPages: 1 } }));

  await page.getByRole('tab', { name: 'Parties' }).click();
  await expect(page.getByRole('button', { name: 'Party 1', exact: true })).toBeVisible();
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 10_000 * 100);
  await expect(page.getByRole('button', { name: 'Party 10000' })).toBeInViewport();
  // Rows out of sight are removed, so that memory does not grow with scrolling.
  expect(await page.getByRole('button', { name: /^Party \d+$/ }).count()).toBeLessThan(60);
});

test('all notes about a party are listed, and an error about an unsaved note shows on any screen', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Nisha Novelties');
  const { id: conversationRefId } = await shop.addParty('Kavya Stores', 'Maharashtra');
  for (let number = 1; number <= 21; number += 1) {
    await callApi(shop.company, 'POST', '~/internal-note', { comment: `Note ${number}.`, conversationRefId });
  }
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);
  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: /^Kavya Stores/ }).click();
  await page.getByRole('button', { name: /notes/i }).click();
  await expect(page.getByText('Note 21.')).toBeVisible();
  await page.mouse.move(200, 400);
  const first = page.getByText('Note 1.', { exact: true });
  await expect(async () => {
    await page.mouse.wheel(0, 900);
    await expect(first).toBeInViewport({ timeout: 200 });
  }).toPass();
  await page.getByRole('button', { name: 'Delete' }).last().click();
  await expect(first).toBeHidden();
  await expect(page.getByText('Note 2.', { exact: true })).toBeInViewport();

  let lose = () => {};
  const left = new Promise<void>((resolve) => (lose = resolve));
  await page.route('**/internal-note?*', (route) => left.then(() => route.abort()));
  await page.getByRole('textbox', { name: 'Add a comment' }).fill('Pays late');
  await page.getByRole('button', { name: 'Add note' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('Closing Balance')).toBeVisible();
  lose();
  await expect(page.getByText('Internal Notes: An Error occured')).toBeVisible();
});
