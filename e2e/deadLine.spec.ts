import { expect, test } from './support/pavora';
import { openShop } from './support/shop';
import { compose, enter, openVouchers, press } from './support/vouchers';

test('whoever saves on a line that has died goes back to the voucher, corrects it, and has it once', async ({
  page,
  pavora,
}) => {
  const shop = await openShop('Deepa Decor');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  await enter(pavora, shop);
  await openVouchers(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await compose(page, 'Kavya Stores', 'Shirt');

  // It arrives, but nobody hears that it has.
  await page.route(/vouchers\/sales\?/, (route) => void route.fetch(), { times: 1 });
  await press(page, 'SAVE');
  await expect(page.getByText(/^No answer yet/)).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('Network Error')).toBeVisible();
  await page.getByRole('textbox', { name: 'Narration' }).fill('For Monday');
  await press(page, 'SAVE');
  const bill = page.getByRole('button', { name: /SA-/ });
  await expect(bill).toContainText('For Monday');
  await expect(bill).toHaveCount(1);

  await bill.click();
  await page.route(/update-lock/, () => undefined);
  await press(page, 'More options');
  await page.getByRole('menuitem', { name: 'Update Lock', exact: true }).click();
  await press(page, 'Stop waiting');
  await expect(page.getByText('Network Error')).toBeVisible();
  await press(page, 'Back');
  await expect(bill).toBeVisible();
});
