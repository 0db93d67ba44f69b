import { callApi, createOwner, expect, type Owner, test } from './support/pavora';

interface Group {
  id: string;
  name: string;
  itemAttributeConfig: { attributeOrder: string[] };
}

const createGroup = ({ companies: [company] }: Owner, name: string, taxPercentage: number) =>
  callApi<Group>(company, 'POST', '~/item-groups', { name, code: name.slice(0, 3), hsn: '6205', taxPercentage });

const createItem = ({ companies: [company] }: Owner, { id, itemAttributeConfig }: Group, name: string) => {
  const attributeConfig = itemAttributeConfig.attributeOrder;
  return callApi(company, 'POST', '~/items', {
    name,
    itemGroupId: id,
    unit: 'pcs',
    unitPurchasePrice: 300,
    unitSellWholeSalePrice: 400,
    unitSellRetailPrice: 500,
    attributeConfig,
    itemAttributes: attributeConfig.map(() => 'null'),
    openingStock: [],
  });
};

test('changing items far down a long list keeps the scroll position', async ({ page, pavora }) => {
  const owner = await createOwner('Omkar Outfits');
  const shirts = await createGroup(owner, 'Shirts', 5);
  const shoes = await createGroup(owner, 'Shoes', 18);
  await createItem(owner, shoes, 'Brown Sandal');
  // The list has two pages with the newest items first, so the low numbers are at the end.
  for (let number = 1; number <= 35; number += 1) await createItem(owner, shirts, `Shirt No ${number}.`);
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Omkar Outfits', owner.password);

  const row = (name: string) => page.getByRole('button', { name, exact: false }).first();
  const scrollTo = async (name: string) => {
    await page.mouse.move(200, 500);
    await expect(async () => {
      await page.mouse.wheel(0, 600);
      await expect(row(name)).toBeInViewport({ timeout: 200 });
    }).toPass();
  };
  await scrollTo('Shirt No 3.');

  // Shows two of the shirts in the online store.
  await row('Shirt No 3.').click({ delay: 700 });
  await expect(page.getByText('Selected (1)')).toBeVisible();
  // The rows enter selection mode a moment after the header.
  await expect(async () => {
    await row('Shirt No 4.').click();
    await expect(page.getByText('Selected (2)')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await page.getByRole('button', { name: 'Actions' }).click();
  await page.getByRole('button', { name: 'Show Items in Bazrio' }).click();
  await expect(page.getByText('Items Bazrio visibility status updated successfully')).toBeVisible();
  await expect(page.getByText('All Items')).toBeVisible();
  await expect(page.getByText('Bazrio', { exact: true })).toHaveCount(2);
  await expect(row('Shirt No 3.')).toBeInViewport();
});

test('one item gets pictures, and another one is deleted', async ({ page, pavora }) => {
  const owner = await createOwner('Neha Novelties');
  const shirts = await createGroup(owner, 'Shirts', 5);
  for (const number of [3, 4]) await createItem(owner, shirts, `Shirt No ${number}.`);
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Neha Novelties', owner.password);
  const row = (name: string) => page.getByRole('button', { name, exact: false }).first();

  // Deletes one of the two shirts.
  await row('Shirt No 3.').click();
  await page.getByRole('button', { name: 'Delete Items' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Successfully Deleted')).toBeVisible();
  await expect(row('Shirt No 3.')).toBeHidden();
  await expect(row('Shirt No 4.')).toBeVisible();

  // Adds pictures to the other shirt.
  await page.getByRole('button', { name: 'Pictures of Shirt No 4.' }).click();
  await page.getByRole('button', { name: 'Add picture' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Photo' }).click();
  await (await chooser).setFiles(['assets/images/addParty.png', 'assets/images/edit.png']);
  const stored = async () => {
    const { data } = await callApi<{ data: { name: string; images: unknown[] }[] }>(
      owner.companies[0],
      'GET',
      '~/items/page/1?isBasicType=all',
    );
    return data.find(({ name }) => name === 'Shirt No 4.')?.images.length;
  };
  await expect.poll(stored).toBe(2);
});

test('a group shows the progress while its items take over a new tax rate', async ({ page, pavora }) => {
  const owner = await createOwner('Pooja Prints');
  const shoes = await createGroup(owner, 'Shoes', 18);
  await createItem(owner, await createGroup(owner, 'Shirts', 5), 'White Shirt');
  await createItem(owner, shoes, 'Brown Sandal');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Pooja Prints', owner.password);
  await expect(page.getByText('White Shirt')).toBeVisible();

  await page.getByRole('button', { name: 'Select Group' }).click();
  await page.getByLabel('Search item group').fill('SHO');
  await page.getByRole('button', { name: 'Shoes- Sho (Tax 18 %)' }).click();
  await expect(page.getByText('Brown Sandal')).toBeVisible();
  await expect(page.getByText('White Shirt')).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Parties' })).toBeHidden();

  // Simulates a backend that is still updating the items.
  const name = `Item Group Update-${shoes.id}`;
  const job = { id: 'job', requestId: 'job', name, isCompleted: false, currentStatusInPercentage: 12.5 };
  await page.route('**/progress-trackers', (route) => route.fulfill({ json: [job] }));
  await page.route('**/progress-trackers/job', (route) => route.fulfill({ json: job }));
  await callApi(owner.companies[0], 'PUT', `~/item-groups/${shoes.id}`, {
    ...shoes,
    name: 'Footwear',
    taxPercentage: 12,
  });
  const progress = page.getByText('Item Group items update in progress 12.50%');
  await expect(progress).toBeVisible();
  await expect(page.getByRole('button', { name: 'Edit Footwear' })).toBeVisible();
  job.isCompleted = true;
  await expect(progress).toBeHidden();
  // New items have the new tax rate, too.
  await page.getByRole('button', { name: 'Add item' }).click();
  await expect(page.getByText('Footwear(12)')).toBeVisible();
  await page.goBack();

  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('White Shirt')).toBeVisible();
});
