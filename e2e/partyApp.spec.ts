import { callApi, expect, newPhone, otpFor, partyApp, Pavora, test } from './support/pavora';
import { createShop } from './support/shop';
import { enter, press, shown } from './support/vouchers';

/** Creates a bill of 500 and shares it with a customer, both as a link and by name together with her statement. */
const shareBill = async (phone: string) => {
  const shop = await createShop('Asha Sarees');
  const { company } = shop;
  await shop.addItem('Saree', 500, 5);
  const { id: partyId } = await shop.addParty('Kavya Stores', 'Maharashtra');
  const contact = { id: '', name: 'Kavya Nair', phone, email: '' };
  await callApi(company, 'POST', `~/businesses/${partyId}/contacts`, contact);
  const { refAccountId } = await callApi<{ refAccountId: string }>(company, 'GET', `~/businesses/${partyId}`);
  const bill = await shop.addBill('sales', partyId, 500);
  const share = (request: object) => callApi<{ id: string }[]>(company, 'POST', '~/vouchers/share', request);
  const [link] = await share({ voucherIds: [bill.id], shareData: [], generateLink: true });
  await share({ voucherIds: [bill.id], shareData: [contact] });
  await callApi(company, 'POST', `~/accounts/${refAccountId}/statement/share`, { shareData: [contact] });
  const correctBill = (sum: number) =>
    callApi(company, 'PUT', `~/i-branches/${bill.iBranchId}/vouchers/${bill.id}/sales`, {
      billItemsPrice: sum,
      billFinalAmount: sum,
    });
  return { shop, bill, link, refAccountId, correctBill };
};

test('a customer reads what a business has shared with her and confirms a bill, and the owner sees that', async ({
  page,
  pavora,
  browser,
}) => {
  const phone = newPhone();
  const { shop, bill, link, refAccountId, correctBill } = await shareBill(phone);

  // A link that she taps while she is signing in opens its bill afterwards.
  await page.goto(partyApp());
  await pavora.passIntroduction();
  await pavora.askForOtp(phone);
  await page.getByLabel('Enter 6 Digit OTP here').waitFor();
  await page.evaluate((address) => {
    window.history.replaceState(window.history.state, '', address);
    window.dispatchEvent(new HashChangeEvent('hashchange'));
  }, `/view/shared-voucher/${link.id}`);
  await pavora.enterOtp(await otpFor(phone));
  await expect(shown(page, 'Sales Voucher #SA-1')).toBeVisible();
  await page.goBack();

  // The bill that she opened by its link counts as read.
  const business = page.getByRole('button', { name: /^Asha Sarees \(Kavya Stores\)/ });
  await expect(business.getByLabel('1 unread')).toBeVisible();
  await business.click();
  await expect(shown(page, 'Rs. 500.00 DR')).toBeVisible();
  const sale = page.getByRole('button', { name: /Sales - SA-1/ });
  // Without a connection, everything that has loaded before stays.
  await page.context().setOffline(true);
  await sale.click();
  await expect(shown(page, 'Try again')).toBeVisible();
  await page.goBack();
  await expect(shown(page, 'Rs. 500.00 DR')).toBeVisible();
  await page.context().setOffline(false);
  await sale.click();
  await expect(shown(page, 'Rs.500.00')).toBeVisible();
  const reconcile = async () => {
    await press(page, 'More options');
    await page.getByText('Reconcile', { exact: true }).click();
  };
  // The bill has been changed since she opened it. She cannot confirm amounts that she has not seen.
  await correctBill(5000);
  await reconcile();
  await expect(page.getByText(/^SA-1 has been changed and comes to Rs. 5,000.00 now/)).toBeVisible();
  await expect(shown(page, 'Rs.5000.00')).toBeVisible();
  await reconcile();
  await press(page, 'More options');
  await expect(shown(page, 'Undo Reconcile')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expect(sale).toContainText('5000.00 DR');

  await press(page, 'Notifications');
  const notice = page.getByRole('button', { name: 'Asha Sarees created a voucher SA-1 against you' });
  await notice.waitFor();
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'Refresh' }).filter({ visible: true }).click();
  await expect(page.getByText('Network Error')).toBeVisible();
  await page.context().setOffline(false);
  await notice.click();
  await expect(shown(page, 'Sales Voucher #SA-1')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await page.goBack();
  await expect(business).toBeVisible();
  await expect(business.getByLabel(/unread/)).toHaveCount(0);

  // The bill that she has confirmed is no longer among the unreconciled vouchers of the owner.
  const owner = await browser.newPage();
  await enter(new Pavora(owner), shop);
  await owner.getByRole('tab', { name: 'Parties' }).click();
  await owner.getByRole('button', { name: /^Kavya Stores/ }).click();
  await expect(shown(owner, 'No data found :(')).toBeVisible();
  await press(owner, 'More options');
  await owner.getByRole('menuitem', { name: 'Share' }).click();
  await expect(owner.getByRole('button', { name: 'Disable Access for Kavya Nair' })).toBeVisible();
  await owner.goBack();
  await owner.getByRole('tab', { name: 'Full Statement' }).click();
  await expect(shown(owner, 'SA-1')).toBeVisible();

  const shares = await callApi<{ id: string }[]>(
    shop.company,
    'GET',
    `~/accounts/${refAccountId}/statement/share-status`,
  );
  // A statement that is opened by its link names the business.
  await page.goto(`${partyApp()}/view/shared-party-statement/${shares[0].id}`);
  await expect(page.getByRole('heading', { name: 'Asha Sarees' })).toBeVisible();
  // A bill that has been deleted leaves the list once she has tried to open it.
  await callApi(shop.company, 'DELETE', `~/vouchers/${bill.id}`);
  await sale.click();
  await expect(shown(page, 'This voucher was not found')).toBeVisible();
  await page.goBack();
  await expect(shown(page, 'No data found :(')).toBeVisible();
  await expect(sale).toHaveCount(0);
  await press(page, 'Time Period, This Year');
  await page.getByRole('radio', { name: 'Custom' }).click();
  await page.getByLabel('Start Date').fill('2020-04-01');
  await page.getByLabel('End Date').fill('2020-04-30');
  await press(page, 'APPLY');
  await expect(shown(page, 'No data found :(')).toBeVisible();
  await press(page, 'Notifications');
  await expect(shown(page, 'Asha Sarees shared account statement with you')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await callApi(shop.company, 'PUT', `~/status/${shares[0].id}/access`, { accessEnabled: false });
  await business.click();
  await expect(shown(page, 'Access to this has been switched off')).toBeVisible();
});
