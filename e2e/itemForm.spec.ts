import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { callApi, createOwner, expect, mainApp, test } from './support/pavora';
import { createShop } from './support/shop';
import { enter, openVouchers, press } from './support/vouchers';

interface Stored {
  id: number;
  name: string;
  itemCode: string;
  partyId: string;
  partyDesignCode: string;
  unitSellWholeSalePrice: number;
  unitSellRetailPrice: number;
  images: { id: string }[];
  tags: { name: string }[];
  openingStock: { qty: number; qtyPrice: number }[];
  attributeConfig: string[];
  [attribute: string]: unknown;
}

const itemsOf = async (company: Parameters<typeof callApi>[0]) =>
  (await callApi<{ data: Stored[] }>(company, 'GET', '~/items/page/1')).data;

/** Picks a value of the attribute, or creates it. */
const setAttribute = async (page: Page, attribute: string, value: string) => {
  await page.getByRole('button', { name: new RegExp(`^${attribute} `) }).click();
  await page.getByRole('textbox', { name: `Enter ${attribute}` }).fill(value);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: new RegExp(`^${attribute} .*, ${value}$`) })).toBeVisible();
};

test('a new shop sets up a group for its shirts once, and then adds them size by size', async ({
  page,
  pavora,
  context,
}) => {
  const owner = await createOwner('Garima Garments');
  await pavora.signIn(owner.phone);
  await pavora.openCompany('Garima Garments', owner.password);

  // The first item needs a group. The group rounds prices up to tens, and from 1000 on to fifties.
  await press(page, '+ Add New Items');
  await page.getByRole('switch', { name: 'Advance Group Configuration' }).click();
  await page.getByLabel('Item Group Name').fill('Shirts');
  await press(page, 'Tax Percentage*');
  await press(page, 'GST 5%');
  await press(page, '+ add Attributes');
  for (const attribute of ['Colour', 'Size']) {
    await press(page, 'Add Custom Attribute');
    await page.getByLabel('Attributes Name*').fill(attribute);
    await page.keyboard.press('Enter');
    await expect(page.getByRole('checkbox', { name: `Select ${attribute}` })).toBeChecked();
  }
  await press(page, 'DONE');
  await press(page, '+ add Round Off');
  await page.getByRole('button', { name: 'Round Off Method' }).click();
  await press(page, 'Round Ceil (+)');
  await press(page, '+ add more price range');
  await page.getByLabel('Start of the second price range').fill('1000');
  await page.getByLabel('Round Off Limit').last().fill('50');
  await press(page, 'DONE');
  await press(page, 'SAVE');
  await expect(page.getByText('Create New Item')).toBeVisible();

  await setAttribute(page, 'Colour', 'Red');
  await setAttribute(page, 'Size', 'XL');
  await press(page, 'Show More Fields');
  await page.getByRole('button', { name: 'PP: Rs. 0.00' }).click();
  await press(page, '+ Opening Stock');
  await page.getByLabel('Quantity').fill('12');
  await press(page, 'Done');
  // The purchase price also applies to the stock that was entered before it.
  await page.getByLabel('Purchase Price').fill('420');
  await page.getByRole('checkbox', { name: 'Include Markup' }).click();
  await page.getByLabel('Markup % of PP').fill('15');
  await page.getByLabel('Markup % of WSP').fill('150');
  const [wsp, rsp] = [page.getByLabel('WSP', { exact: true }), page.getByLabel('RSP', { exact: true })];
  // 420 + 15 % and 483 + 150 %
  await expect(wsp).toHaveValue('483.00');
  await expect(rsp).toHaveValue('1207.50');
  await page.getByRole('checkbox', { name: 'Auto Round Off' }).first().click();
  await page.getByRole('checkbox', { name: 'Auto Round Off' }).last().click();
  // 483 goes up to 490; 490 + 150 % = 1225 goes up to the next fifty.
  await expect(wsp).toHaveValue('490.00');
  await expect(rsp).toHaveValue('1250.00');
  await press(page, 'DONE');
  await press(page, 'Show Less Fields');

  await context.setOffline(true);
  await press(page, 'SAVE');
  await expect(page.getByText('Network Error')).toBeVisible();
  await context.setOffline(false);
  await page.getByRole('button', { name: 'SAVE' }).dblclick();
  await expect(page.getByText('Item created successfully. Bills add 5% GST to its price')).toBeVisible();

  await press(page, 'Add item');
  await press(page, 'Create Variant');
  await page.getByRole('button', { name: 'Shirts Red XL, SHI-RED-XL' }).click();
  await expect(page.getByText('WSP: Rs. 490.00')).toBeVisible();
  await press(page, 'SAVE');
  await expect(page.getByText('Shirts Red XL is there already. Please choose another value')).toBeVisible();
  await page.getByRole('button', { name: /^Size / }).click();
  // Phone keyboards add a space after a suggested word.
  await page.getByRole('textbox', { name: 'Enter Size' }).fill('xl ');
  await expect(page.getByRole('button', { name: 'XL', exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Add xl/i })).toBeHidden();
  // "XL" contains an L, but "L" can still be added as a size of its own.
  await page.getByRole('textbox', { name: 'Enter Size' }).fill('L');
  await expect(page.getByRole('button', { name: 'Add L' })).toBeVisible();
  // Meanwhile another phone adds the same size.
  const [company] = owner.companies;
  const attributes = await callApi<{ id: string; name: string }[]>(company, 'GET', '~/item-attributes');
  const sizes = `~/item-attributes/${attributes.find(({ name }) => name === 'Size')?.id}/item-attribute-values`;
  await callApi(company, 'POST', sizes, { name: 'L', code: '', autoGenerateCode: true });
  await press(page, 'Add L');
  await expect(page.getByRole('button', { name: /^Size .*, L$/ })).toBeVisible();
  await press(page, 'SAVE');
  await expect(page.getByRole('button', { name: /^Shirts Red L,/ })).toBeVisible();

  const [large, extraLarge, ...others] = await itemsOf(owner.companies[0]);
  expect(others).toEqual([]);
  const prices = { unitSellWholeSalePrice: 490, unitSellRetailPrice: 1250 };
  expect(extraLarge).toMatchObject({ ...prices, name: 'Shirts Red XL', openingStock: [{ qty: 12, qtyPrice: 5040 }] });
  expect(large).toMatchObject({
    ...prices,
    openingStock: [],
    name: 'Shirts Red L',
    itemCode: extraLarge.itemCode.replace(/XL$/, 'L'),
  });

  await press(page, 'Add item');
  await press(page, 'Create Variant');
  await page.getByRole('button', { name: /^Shirts Red L/ }).click();
  await press(page, 'Show Less Fields');
  await press(page, 'Remove Variant');
  await expect(page.getByLabel('Price')).toHaveValue('');

  // When a new group is created from the form of an item, values entered for the old group are dropped.
  await setAttribute(page, 'Size', 'XL');
  await page.getByRole('button', { name: /^Item group/ }).click();
  await page.getByLabel('Search item group').fill('Caps');
  await press(page, '+ New Group');
  await press(page, 'Tax Percentage*');
  await press(page, 'GST 5%');
  await press(page, '+ add Attributes');
  await page.getByRole('checkbox', { name: 'Select Colour' }).click();
  await press(page, 'DONE');
  await press(page, 'SAVE');
  await setAttribute(page, 'Colour', 'Red');
  await expect(page.getByText('Item Name: Caps Red')).toBeVisible();
});

test('an item added during a purchase belongs to that supplier, even as a variant of an item from another', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Prem Hosiery');
  const { id: partyId } = await shop.addParty('Anand Mills', 'Maharashtra', 'vendor');
  const supplier = await shop.addParty('Bharat Traders', 'Maharashtra', 'vendor');
  const socks = { name: 'Socks', code: 'SO', hsn: '6115', taxPercentage: 5, isBasicGroup: true };
  const { id: itemGroupId } = await callApi<{ id: string }>(shop.company, 'POST', '~/item-groups', socks);
  await callApi(shop.company, 'POST', '~/items', { name: 'Wool Socks', itemGroupId, unit: 'pcs', partyId });
  await enter(pavora, shop);

  await openVouchers(page, /^Purchase \(0\)/);
  await press(page, 'Create voucher');
  await press(page, '+ add Party Details');
  await page.getByRole('button', { name: 'Bharat Traders' }).click();
  await press(page, '+ add line');
  await press(page, 'Add Items From Inventory');
  await page.getByPlaceholder('Enter items from inventory ...').fill('Silk Socks');
  await press(page, '+ Add New Items');
  await page.getByRole('button', { name: /^Socks/ }).click();
  await press(page, 'Create Variant');
  await press(page, 'Wool Socks');
  await setAttribute(page, 'Type', 'Silk');
  await press(page, 'SAVE');
  await expect(page.getByRole('button', { name: /^Socks Silk/ })).toBeVisible();
  expect((await itemsOf(shop.company))[0]).toMatchObject({ name: 'Socks Silk', partyId: supplier.id });
});

test('an item keeps its vendor and pictures when its price changes over a bad network', async ({ page, pavora }) => {
  const shop = await createShop('Vimal Vastra');
  const { id: partyId } = await shop.addParty('Surat Mills', 'Gujarat');
  await shop.addItem('Saree', 1500, 5);
  const [saree] = await itemsOf(shop.company);
  const addLabel = (name: string) =>
    callApi<{ id: string }>(shop.company, 'POST', '~/item-tags', { name, bgColor: '#015E54' });
  const [silk] = [await addLabel('Silk'), await addLabel('Festive')];
  await callApi(shop.company, 'PUT', `~/items/${saree.id}`, {
    ...saree,
    partyId,
    partyDesignCode: 'SM-7',
    tags: [silk],
    itemAttributes: saree.attributeConfig.map((attribute) => saree[attribute] ?? 'null'),
    images: [{ name: '1', url: `${mainApp()}/1.png`, fileType: 'image/png' }],
  });
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Vimal Vastra', shop.password);
  // Opens and closes the menu first, because the hidden menu must not show the messages that follow.
  await pavora.openMenu();
  await page.keyboard.press('Escape');

  const row = page.getByRole('button', { name: /^Saree/ }).first();
  await expect(row).toBeVisible();
  // Another phone changes the price while the list is open on this one.
  const [listed] = await itemsOf(shop.company);
  await callApi(shop.company, 'PUT', `~/items/${saree.id}`, { ...listed, unitSellWholeSalePrice: 1400 });

  await page.route(`**/items/${saree.id}/details`, (route) => route.abort(), { times: 1 });
  await page.route(`**/businesses/${partyId}`, (route) => route.abort());
  await row.click();
  await page.getByRole('button', { name: 'View/Edit Item' }).click();
  // The form cannot be saved before the stored item has loaded.
  await expect(page.getByRole('button', { name: 'UPDATE' })).toBeHidden();
  await press(page, 'Try again');
  await expect(page.getByRole('alert').getByText('Network Error')).toBeVisible();

  // Ticked labels are saved at once.
  await press(page, 'Change Catalogue Label');
  await page.getByRole('checkbox', { name: 'Select Silk' }).click();
  await page.getByRole('checkbox', { name: 'Select Festive' }).click();
  await press(page, 'DONE');
  await expect(page.getByText('Tags updated successfully')).toBeVisible();
  expect((await itemsOf(shop.company))[0].tags).toMatchObject([{ name: 'Festive' }]);

  // The item becomes visible to buyers, but the reply is lost.
  await page.route(/\/visibility\/true/, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await page.getByRole('switch', { name: 'Show Item in Bazrio' }).click();
  await expect(page.getByText('Network Error')).toBeVisible();

  await page.getByRole('button', { name: /^PP: Rs/ }).click();
  await page.getByLabel('Retail Price').fill('1999');
  await press(page, 'DONE');
  await press(page, 'Show Less Fields');
  await expect(page.getByLabel('Price', { exact: true })).toHaveValue('1400');

  // One of the two chosen files is not a picture. UPDATE waits for the other one from the moment they are chosen.
  await page.evaluate(() => {
    const read = window.createImageBitmap.bind(window);
    const isPressed = new Promise((resolve) => window.addEventListener('updatepressed', resolve));
    window.createImageBitmap = async (...file: unknown[]) => {
      await isPressed;
      return read(...(file as [Blob]));
    };
  });
  await press(page, 'Add picture');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Gallery');
  const noPicture = { name: 'broken.png', mimeType: 'image/png', buffer: Buffer.from('no picture') };
  const picture = { ...noPicture, name: 'saree.png', buffer: readFileSync('assets/images/addParty.png') };
  await (await chooser).setFiles([noPicture, picture]);
  await press(page, 'UPDATE');
  await expect(page.getByText('Please wait image upload in progress')).toBeVisible();
  await page.evaluate(() => window.dispatchEvent(new Event('updatepressed')));
  await expect(page.getByText('Failed to upload image')).toBeVisible();
  // Another phone changes a price while the form is open on this one.
  await callApi(shop.company, 'PUT', `~/items/${saree.id}`, { unitSellWholeSalePrice: 1450 });
  await press(page, 'UPDATE');
  await expect(page.getByText('Item updated successfully')).toBeVisible();

  const [updated] = await itemsOf(shop.company);
  expect(updated).toMatchObject({
    id: saree.id,
    unitSellWholeSalePrice: 1450,
    unitSellRetailPrice: 1999,
    partyId,
    partyDesignCode: 'SM-7',
    eShopVisibility: true,
  });
  expect(updated.images).toHaveLength(2);
});

test('booked stock without a value gets the purchase price that is saved, not a typing error before it', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Usha Umbrellas');
  const short = { name: 'Umbrella', hsn: '6601', taxPercentage: 5, unit: 'pcs', unitSellPrice: 600, availableQty: 10 };
  await callApi(shop.company, 'POST', '~/items', short);
  await enter(pavora, shop);
  const openItem = async () => {
    await page
      .getByRole('button', { name: /^Umbrella/ })
      .first()
      .click();
    await press(page, 'View/Edit Item');
  };
  await openItem();
  for (const [qty, price] of [
    ['11', '4500'],
    ['12', '450'],
  ]) {
    await page.getByRole('button', { name: /^PP: Rs/ }).click();
    await page.getByRole('button', { name: /^Opening Stock/ }).click();
    await page.getByLabel('Quantity').fill(qty);
    await press(page, 'Done');
    await page.getByLabel('Purchase Price').fill(price);
    await press(page, 'DONE');
  }
  await press(page, 'UPDATE');
  await expect(page.getByText('Item updated successfully')).toBeVisible();
  expect(await itemsOf(shop.company)).toMatchObject([{ openingStock: [{ qty: 12, qtyPrice: 5400 }] }]);

  // From now on the stock keeps its value, and the user is told.
  await openItem();
  await page.getByRole('button', { name: /^PP: Rs/ }).click();
  await page.getByLabel('Purchase Price').fill('540');
  await press(page, 'DONE');
  await page.getByRole('button', { name: /^Units/ }).click();
  await page.getByRole('button', { name: 'box', exact: true }).click();
  await press(page, 'UPDATE');
  await expect(page.getByText('bought at Rs. 450.00 each. 1 pcs now counts as 1 box')).toBeVisible();
});
