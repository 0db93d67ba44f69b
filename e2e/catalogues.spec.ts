import { callApi, createOwner, expect, test } from './support/pavora';

test('a catalogue is made from selected items, opened by its link, changed, renamed, cleared and deleted', async ({
  page,
  pavora,
  browser,
}) => {
  const owner = await createOwner('Kavya Kurtas');
  const [company] = owner.companies;
  const group = await callApi<{ id: string; itemAttributeConfig: { attributeOrder: string[] } }>(
    company,
    'POST',
    '~/item-groups',
    { name: 'Kurtas', code: 'Kur', hsn: '6204', taxPercentage: 5 },
  );
  const attributeConfig = group.itemAttributeConfig.attributeOrder;
  for (const name of ['Red Kurta', 'Blue Kurta', 'Green Kurta']) {
    await callApi(company, 'POST', '~/items', {
      name,
      itemGroupId: group.id,
      unit: 'pcs',
      unitPurchasePrice: 300,
      unitSellWholeSalePrice: 400,
      unitSellRetailPrice: 500,
      attributeConfig,
      itemAttributes: attributeConfig.map(() => 'null'),
      openingStock: [],
    });
  }
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Kavya Kurtas', owner.password);

  const button = (name: string, exact = false) => page.getByRole('button', { name, exact });
  const item = (name: string) => button(name).first();
  const choose = async (entry: string) => {
    await button('More options').first().click();
    await page.getByText(entry, { exact: true }).last().click();
  };

  // Create a catalogue from two selected items.
  await item('Red Kurta').click({ delay: 700 });
  await item('Blue Kurta').click();
  await button('Actions').click();
  await button('Share Items').click();
  await page.getByLabel('Catalog Name').fill('Diwali');
  await button('Generate Link').click();
  const link = (await page.getByRole('link').textContent()) ?? '';
  await button('Back').click();

  const visitor = await (await browser.newContext()).newPage();
  await visitor.goto(link);
  await expect(visitor.getByText('Red Kurta')).toBeVisible();
  await expect(visitor.getByText('Green Kurta')).toHaveCount(0);

  await button('Back').click();
  await choose('Shared Catalog History');
  await button('Diwali').click();
  await expect(item('Blue Kurta')).toBeVisible();

  // Add an item that was ticked in an earlier search, and remove another one.
  await choose('Add Item');
  const search = page.getByPlaceholder('Enter Item Name');
  await search.fill('Green');
  await item('Green Kurta').click();
  await search.fill('Red');
  await expect(item('Green Kurta')).toHaveCount(0);
  await button('ADD', true).click();
  await expect(item('Green Kurta')).toBeVisible();
  await expect(page.getByText('Items in this catalog')).toBeVisible();
  await choose('Remove Item');
  await item('Red Kurta').click();
  await button('Remove Item', true).click();
  await expect(page.getByText('Items Removed Successfully')).toBeVisible();
  await expect(item('Red Kurta')).toHaveCount(0);
  await button('Back').click();
  await expect(item('Green Kurta')).toBeVisible();
  await expect(item('Red Kurta')).toHaveCount(0);
  await visitor.reload();
  await expect(visitor.getByText('Green Kurta')).toBeVisible();
  await expect(visitor.getByText('Red Kurta')).toHaveCount(0);

  // Rename the catalogue and disable its link. The list of catalogues shows both.
  await choose('Edit Catalog Name');
  await page.getByRole('textbox', { name: 'Catalog Name' }).fill('Monsoon');
  await page.route(/\/rename$/, (route) => route.abort(), { times: 1 });
  await button('UPDATE', true).click();
  await expect(page.getByText('Network Error')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Catalog Name' })).toHaveValue('Monsoon');
  await button('UPDATE', true).click();
  await expect(page.getByRole('heading', { name: 'Monsoon' })).toBeVisible();
  // The wholesale price becomes visible to buyers, but the reply is lost. The box has to stay ticked.
  await page.route(/\/conversation-channels\//, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await button('Visibility settings').click();
  const wholesale = page.getByRole('checkbox', { name: 'Unit Sell WholeSale Price' });
  await wholesale.click();
  await button('Update', true).click();
  await expect(button('Try again')).toBeVisible();
  await expect(page.getByText('Something went wrong')).toHaveCount(1);
  await button('Try again').click();
  await expect(wholesale).toBeChecked();
  await wholesale.click();
  await button('Update', true).click();
  await expect(button('Disable')).toBeVisible();
  await visitor.reload();
  await expect(visitor.getByText('Wholesale')).toHaveCount(0);
  // The link is disabled, but the reply is lost.
  await page.route(/\/access$/, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await button('Disable').click();
  await expect(button('Disable')).toHaveCount(0);
  await button('Try again').click();
  await expect(button('Enable')).toBeVisible();
  await expect(button('Copy')).toHaveCount(0);
  await visitor.reload();
  await expect(visitor.getByText('Green Kurta')).toHaveCount(0);
  await button('Back').click();
  await expect(button('Monsoon')).toContainText('Link Disabled');
  await button('Monsoon').click();

  // An empty catalogue stays in the list until it is deleted.
  await choose('Remove Item');
  await item('Blue Kurta').click();
  await item('Green Kurta').click();
  await button('Remove Item', true).click();
  await expect(page.getByText('No data found :(').last()).toBeVisible();
  await button('Back').click();
  await expect(page.getByText('No data found :(')).toHaveCount(1);
  await button('Back').click();
  await expect(button('Monsoon')).toContainText('(0 items)');
  await button('Monsoon').click();
  await choose('Delete Catalog');
  await button('Ok', true).click();
  await expect(page.getByText('Shared Catalog History')).toBeVisible();
  await expect(button('Monsoon')).toHaveCount(0);
});
