import { readFile } from 'node:fs/promises';
import { callApi, expect, takePhoto, test } from './support/pavora';
import { createShop } from './support/shop';

test('labelled items can be filtered by label and group, and get printed barcodes', async ({ page, pavora }) => {
  const shop = await createShop('Lata Footwear');
  const shirts = await shop.addItem('Red Shirt', 200, 5);
  const addShirt = (name: string) =>
    callApi<{ id: number }>(shop.company, 'POST', '~/items', { name, itemGroupId: shirts, unit: 'pcs' });
  const blueShirt = await addShirt('Blue Shirt');
  await addShirt('Old Shirt');
  await shop.addItem('Red Shoe', 900, 18);
  const label = await callApi(shop.company, 'POST', '~/item-tags', { name: 'Diwali', bgColor: '#EB5757' });
  const button = (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true }).first();
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);

  await button(/^Red Shirt/).click({ delay: 700 });
  await button(/^Blue Shirt/).click();
  await button(/^Red Shoe/).click();
  await button('Actions').click();
  await button('Apply Catalogue Label').click();
  await button(/^Diwali/).click();
  await button('DONE').click();
  await expect(page.getByText('Tags added successfully')).toBeVisible();

  // Filter by label and group.
  await button('Filter').click();
  await button('Catalogue Labels').click();
  await button(/^Diwali/).click();
  await button('DONE').click();
  await button('Select Item Group').click();
  await page.getByText(/6205/).filter({ visible: true }).first().click();
  await button('DONE').click();
  await button('APPLY').click();
  await expect(button('Filter (applied)')).toBeVisible();
  await expect(button(/^Blue Shirt/)).toBeVisible();
  await expect(button(/^Old Shirt/)).toBeHidden();
  await expect(button(/^Red Shoe/)).toBeHidden();

  // One item is selected in the list, another in the search. The filter hides the second one in the list, so only the
  // first gets barcodes.
  await button(/^Blue Shirt/).click({ delay: 700 });
  await button('Search').click();
  await page.getByRole('textbox').filter({ visible: true }).fill('shoe');
  await page.getByRole('checkbox', { name: /Red Shoe/ }).click();

  // Draw on the photo of the shoe before it is added.
  await button('Pictures of Red Shoe').click();
  await button('Add picture').click();
  const chooser = page.waitForEvent('filechooser');
  await button('Photo').click();
  await (await chooser).setFiles({ name: 'shoe.jpg', mimeType: 'image/jpeg', buffer: await takePhoto(page) });
  await button('Draw').click();
  await page.getByLabel('Drawing').click();
  await button('Send').click();
  // The tap has left a red dot in the middle of the white photo.
  const [red, green] = await page
    .getByRole('img', { name: 'Picture 1 of 1' })
    .evaluate(async (image: HTMLImageElement) => {
      await image.decode();
      const dot = new OffscreenCanvas(1, 1).getContext('2d')!;
      dot.drawImage(image, -image.naturalWidth / 2, -image.naturalHeight / 2);
      return dot.getImageData(0, 0, 1, 1).data;
    });
  expect(red - green).toBeGreaterThan(50);
  await button('Close').click();

  await button('Back').click();
  // An item that has changed since it was selected is printed as it is now.
  await callApi(shop.company, 'PUT', `~/items/${blueShirt.id}`, { ...blueShirt, name: 'Navy Shirt', tags: [label] });
  await button('Refresh').click();
  await expect(button(/^Navy Shirt/)).toBeVisible();
  await button('Actions').click();
  await button('Print SKU Labels').click();
  await page.getByRole('textbox', { name: 'Print Quantity of Navy Shirt' }).fill('3');
  await button('PRINT').click();
  const download = page.waitForEvent('download');
  await button(/A4-65/).click();
  const labels = await download;
  expect((await readFile(await labels.path(), 'latin1')).slice(0, 5)).toBe('%PDF-');
  expect(labels.suggestedFilename()).toMatch(/A4-65 \d{4}-\d\d-\d\d \d\d\.\d\d\.\d\d\.pdf$/);
  const message = `${labels.suggestedFilename()} Successfully downloaded in Downloads folder`;
  await expect(page.getByText(message)).toBeVisible();

  await button('Back').click();
  await expect(button('Selected (1)')).toBeVisible();
});

test('only items that are visibly ticked get deleted, and a filter ends with its group', async ({ page, pavora }) => {
  const shop = await createShop('Gita Garments');
  for (const name of ['Old Saree', 'Old Shawl', 'Torn Shawl', 'New Shawl']) await shop.addItem(name, 90, 5);
  const { id: sizeId } = await callApi<{ id: string }>(shop.company, 'POST', '~/item-attributes', { name: 'Size' });
  await callApi(shop.company, 'POST', `~/item-attributes/${sizeId}/item-attribute-values`, {
    name: '2 inch',
    code: '2',
  });
  const boxes = { name: 'Boxes', code: 'BX', hsn: '4819', taxPercentage: 12 };
  await callApi(shop.company, 'POST', '~/item-groups', { ...boxes, itemAttributeConfig: { attributeOrder: [sizeId] } });
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);
  const button = (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true }).first();

  // Leaving a selection clears it.
  await button(/^Old Saree/).click({ delay: 700 });
  await button(/^Old Shawl/).click();
  await expect(button('Selected (2)')).toBeVisible();
  await button('Back').click();
  await button('Search').click();
  await page.getByRole('textbox').filter({ visible: true }).fill('shawl');
  await page.getByRole('checkbox', { name: 'Select Torn Shawl' }).click();
  // Opening another item's actions, or the filter, does not change the selection.
  await button(/^New Shawl/).click();
  await button('Close').click();
  await button('Filter').click();
  await button('Back').click();
  await button('Actions').click();
  await button('Delete Items').click();
  await expect(page.getByText('1 item will be deleted.')).toBeVisible();
  await button('Cancel').click();
  await expect(button('Selected (1)')).toBeVisible();
  await button('Actions').click();
  await button('Delete Items').click();
  await button('Continue').click();
  await expect(page.getByText('Successfully Deleted')).toBeVisible();
  await expect(page.getByText('All Items')).toBeVisible();
  for (const name of [/^Old Saree/, /^Old Shawl/, /^New Shawl/]) await expect(button(name)).toBeVisible();
  await expect(button(/^Torn Shawl/)).toBeHidden();

  // Only this group has the size "2 inch", so the filter must not apply to other groups.
  await button('Select Group').click();
  await button(/^Boxes/).click();
  // If the attributes cannot be loaded again, those loaded before can still be chosen.
  await page.route('**/item-attributes', (route) => route.abort());
  await button('Filter').click();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await page.unroute('**/item-attributes');
  await button('Select size').click();
  await button(/^2 inch/).click();
  await button('DONE').click();
  await button('APPLY').click();
  await expect(page.getByText('No data found :(')).toBeVisible();
  await button('Select Group').click();
  await button(/5 %/).click();
  await expect(button(/^(Old|New) S/)).toBeVisible();
  await expect(button('Filter')).toHaveAccessibleName('Filter');
});
