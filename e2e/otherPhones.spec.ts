import { financialYearOf, financialYearText, getFinancialYear } from '../src/utils/financialYear';
import { expect, test } from './support/pavora';
import { openShop } from './support/shop';
import { compose, enter, openVouchers, press } from './support/vouchers';

test('on the first of April the books go on in the new year, and no bill gets lost', async ({ page, pavora }) => {
  const shop = await openShop('Lata Lace');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  const afterMidnight = getFinancialYear().endDate.add(1, 'minute');
  await page.clock.install({ time: afterMidnight.toDate() });
  await enter(pavora, shop);

  await openVouchers(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await compose(page, 'Kavya Stores', 'Shirt');
  await press(page, 'SAVE');
  await expect(page.getByText(financialYearText(financialYearOf(afterMidnight)))).toBeVisible();
  await press(page, 'Yes');
  await expect(page.getByRole('button', { name: /SA-1/ })).toContainText('01/04/');
});
