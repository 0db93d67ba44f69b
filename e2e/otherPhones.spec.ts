import {
  financialYearOf,
  type FinancialYearRange,
  financialYearText,
  getFinancialYear,
} from '../src/utils/financialYear';
import { callApi, expect, test } from './support/pavora';
import { createShop } from './support/shop';
import { compose, enter, openVouchers, press, shown } from './support/vouchers';

test('changes from another phone show up, are not overwritten unseen, and deleted vouchers leave the list', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Kanta Kirana');
  const { company } = shop;
  const kavya = await shop.addParty('Kavya Stores', 'Maharashtra');
  const groupId = await shop.addItem('Shirt', 250, 5);
  const bill = await shop.addBill('sales', kavya.id, 500);
  await shop.addBill('sestimation', kavya.id, 700);
  await enter(pavora, shop);

  const group = await callApi<object>(company, 'GET', `~/item-groups/${groupId}`);
  await callApi(company, 'PUT', `~/item-groups/${groupId}`, { ...group, taxPercentage: 12 });
  // The form of the group shows the new tax rate, too.
  await press(page, 'Select Group');
  await page.getByRole('button', { name: /^6205/ }).click();
  await page.getByRole('button', { name: /^Edit 6205/ }).click();
  await expect(page.getByRole('button', { name: 'GST 12%' })).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Back');
  await openVouchers(page, /^Sales \(1\)/);
  await press(page, 'Create voucher');
  await compose(page, 'Kavya Stores', 'Shirt');
  await expect(shown(page, 'Rs.280.00')).toBeVisible();
  await press(page, 'SAVE');

  const [branch] = await callApi<{ id: string }[]>(company, 'GET', '~/i-branches');
  const [{ accountGroupId }] = await callApi<{ accountGroupId: string }[]>(company, 'GET', '~/accounts/sales-accounts');
  const exports = { name: 'Exports', accountGroupId, balanceDate: '2020-04-01' };
  const { id: refAccountId } = await callApi<{ id: string }>(company, 'POST', '~/accounts', exports);
  const account = { refAccountId, refAccountName: 'Exports' };
  await callApi(company, 'PUT', `~/i-branches/${branch.id}/vouchers/${bill.id}/sales`, account);
  // This phone does not learn of the new account, because the list of accounts gets lost on the way.
  await page.route(/sales-accounts/, (route) => route.abort());
  await page.getByRole('button', { name: /SA-1/ }).click();
  await press(page, 'Edit');
  await page.getByRole('button', { name: /^SA-1/ }).click();
  await press(page, 'ADD');
  await expect(page.getByRole('button', { name: /^SA-1/ })).toContainText('Exports');
  await page.unroute(/sales-accounts/);
  await page.getByRole('textbox', { name: 'Narration' }).fill('Paid on Monday');
  await callApi(company, 'PUT', `~/i-branches/${branch.id}/vouchers/${bill.id}/sales`, { narration: 'Paid by Ravi' });
  await press(page, 'UPDATE');
  await expect(page.getByText(/^SA-1 has been changed on another phone/)).toBeVisible();
  await callApi(company, 'DELETE', `~/vouchers/${bill.id}`);
  await press(page, 'UPDATE');
  await expect(page.getByText('This voucher was not found')).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Yes');
  await expect(page.getByRole('button', { name: /SA-2/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /SA-1/ })).toBeHidden();
  await expect(shown(page, 'All(1)')).toBeVisible();

  // A voucher that is made from an estimation has the customer's current address.
  await callApi(company, 'PUT', `~/businesses/${kavya.id}/billing-details`, { city: 'Panaji', state: 'Goa' });
  await press(page, 'Back');
  await page.getByRole('button', { name: /^Sales Estimation \(1\)/ }).click();
  await page.getByRole('button', { name: /SE-1/ }).click({ delay: 700 });
  await press(page, 'Create Sales Voucher');
  await expect(page.getByText('1 Camp Road, Panaji, Goa')).toHaveCount(2);
});

test('a form saves only the fields changed in it, and keeps what another phone has changed meanwhile', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Madhav Mills');
  const { company } = shop;
  const { id } = await shop.addParty('Kavya Stores', 'Maharashtra');
  const [branch] = await callApi<{ id: string }[]>(company, 'GET', '~/i-branches');
  await enter(pavora, shop);
  const open = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true }).click();
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });

  await page.getByRole('tab', { name: 'Parties' }).click();
  await open(/^Kavya Stores/);
  await open(/^Kavya Stores Current Balance/);
  await open(/^1 Camp Road/);
  await field('Billing Address *').fill('2 Camp Road');
  const tax = { gstin: '27AAPFU0939F1ZV', pancard: 'AAPFU0939F' };
  await callApi(company, 'PUT', `~/businesses/${id}/billing-details`, tax);
  await field('Pincode *').fill('400002');
  await press(page, 'SAVE');

  await open(/^Ravi Patil/);
  await page.getByRole('textbox', { name: 'Email Address' }).fill('ravi@kavya.example');
  const profile = await callApi<{ team: { id: string }[] }>(company, 'GET', `~/party-profile/${id}`);
  await callApi(company, 'PUT', `~/businesses/${id}/name`, { name: 'Kavya Silks' });
  await callApi(company, 'PUT', `~/businesses/${id}/contacts/${profile.team[0].id}`, { phone: '9820012345' });
  await press(page, 'UPDATE');
  await press(page, 'Ok');
  await expect(async () => {
    expect(await callApi(company, 'GET', `~/party-profile/${id}`)).toMatchObject({
      ...tax,
      name: 'Kavya Silks',
      address: '2 Camp Road',
      city: 'Mumbai',
      team: [{ name: 'Ravi Patil', phone: '9820012345', email: 'ravi@kavya.example' }],
    });
  }).toPass();

  await press(page, 'Back');
  await press(page, 'Back');
  await press(page, 'Back');
  await press(page, 'Menu');
  await open(/^Madhav Mills/);
  await open(/^Primary Location/);
  await field('Branch Name').fill('Head Office');
  await callApi(company, 'PUT', `~/i-branches/${branch.id}`, { gstin: tax.gstin, city: 'Pune' });
  await open(/^Update$/);
  await expect(page.getByText('Successfully Updated Branch details')).toBeVisible();
  expect((await callApi<object[]>(company, 'GET', '~/i-branches'))[0]).toMatchObject({
    name: 'Head Office',
    city: 'Pune',
    gstin: tax.gstin,
  });
});

test('another name and number replace a contact in one party only, also if the first reply got lost', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Bina Boutique');
  const { company } = shop;
  const contactOf = async (partyId: string) => {
    const { team } = await callApi<{ team: { id: string }[] }>(company, 'GET', `~/party-profile/${partyId}`);
    return team[0];
  };
  const kavya = await shop.addParty('Kavya Stores', 'Maharashtra');
  const ravi = await contactOf(kavya.id);
  const anand = await callApi<{ id: string }>(company, 'POST', '~/business-profile', {
    businessData: { name: 'Anand Mills', relationType: 'customer', gstBusinessType: 'regular', state: 'Maharashtra' },
    accountData: { isDebit: true, balance: 0, balanceDate: '2020-04-01' },
    primaryContactData: { id: ravi.id },
  });
  await enter(pavora, shop);
  const open = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true }).click();
  await page.getByRole('tab', { name: 'Parties' }).click();
  await open(/^Anand Mills/);
  await open(/^Anand Mills Current Balance/);
  await open(/^Ravi Patil/);

  await page.getByRole('textbox', { name: 'Name *', exact: true }).fill('Bela Shah');
  await page.route(/contacts\//, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await press(page, 'UPDATE');
  await press(page, 'Ok');
  await expect(page.getByText('Network Error')).toBeVisible();
  await expect(page.getByText('Network Error')).toBeHidden();
  await page.getByRole('textbox', { name: 'Mobile No *' }).fill('9844444472');
  await press(page, 'UPDATE');
  await expect(page.getByText('Successfully Updated')).toBeVisible();

  // From now on, the form edits the new contact.
  await page.getByRole('textbox', { name: 'Mobile No *' }).fill('9844444473');
  await press(page, 'UPDATE');
  await press(page, 'Ok');
  await expect(async () => {
    expect(await contactOf(anand.id)).toMatchObject({ name: 'Bela Shah', phone: '9844444473' });
  }).toPass();
  expect(await contactOf(kavya.id)).toMatchObject({ id: ravi.id, phone: '9876543210' });
});

test('two phones can edit the same stock, labels, prices and notes without overwriting each other unseen', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Naina Novelties');
  const { company } = shop;
  const party = await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  const [branch] = await callApi<{ id: string }[]>(company, 'GET', '~/i-branches');
  const other = await callApi<{ id: string }>(company, 'POST', '~/i-branch', {
    ...branch,
    id: undefined,
    name: 'Pune',
  });
  const [festive] = await Promise.all(
    ['Festive', 'Cotton'].map((name) => callApi<object>(company, 'POST', '~/item-tags', { name, bgColor: '#015E54' })),
  );
  const read = async () =>
    (await callApi<{ data: { id: number }[] }>(company, 'GET', '~/items/page/1?isBasicType=all')).data[0];
  const { id } = await read();
  const onOtherPhone = (change: object) => callApi(company, 'PUT', `~/items/${id}`, change);
  await enter(pavora, shop);

  await page
    .getByRole('button', { name: /^Shirt/ })
    .first()
    .click();
  await press(page, 'View/Edit Item');
  await expect(page.getByRole('button', { name: /^PP: Rs/ })).toBeVisible();
  await expect(page.getByText('Please Wait')).toBeHidden();
  const stock = { refBranchName: 'Pune', qty: 36, unitPrice: 250, qtyPrice: 9000 };
  await onOtherPhone({
    tags: [festive],
    openingStock: [{ refBranchId: other.id, ...stock }],
    unitSellRetailPrice: 270,
  });
  await press(page, '+ add Catalogue Labels');
  await page.getByRole('checkbox', { name: 'Select Cotton' }).click();
  await press(page, 'DONE');
  await expect(page.getByText('Tags updated successfully')).toBeVisible();

  await page.getByRole('button', { name: /^PP: Rs/ }).click();
  await page.getByLabel('Retail Price').fill('300');
  await press(page, '+ Opening Stock');
  await page.getByLabel('Quantity').first().fill('12');
  await press(page, 'Done');
  await press(page, 'DONE');
  await press(page, 'UPDATE');
  await expect(page.getByText(/^Retail price has been changed meanwhile: 270/)).toBeVisible();
  await press(page, 'UPDATE');
  await expect(page.getByText('Item updated successfully')).toBeVisible();
  expect(await read()).toMatchObject({
    unitSellRetailPrice: 300,
    tags: [{ name: 'Festive' }, { name: 'Cotton' }],
    openingStock: [
      { refBranchId: other.id, qty: 36 },
      { refBranchId: branch.id, qty: 12 },
    ],
  });

  const { id: noteId } = await callApi<{ id: string }>(company, 'POST', '~/internal-note', {
    comment: 'Pays by cheque',
    conversationRefId: party.id,
  });
  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: /^Kavya Stores/ }).click();
  await page.getByRole('button', { name: /notes/i }).click();
  await press(page, 'Edit');
  await callApi(company, 'PUT', `~/internal-notes/${noteId}`, { comment: 'Pays in cash' });
  // The list now shows the new text, but the user who is editing the note has not seen it.
  await Promise.all([page.waitForResponse(/internal-note\//), press(page, 'Refresh')]);
  await page.getByRole('textbox', { name: 'Add a comment' }).first().fill('Pays by card');
  await press(page, 'Update');
  await expect(page.getByText(/^This note has been changed meanwhile: Pays in cash/)).toBeVisible();
  await press(page, 'Update');
  await expect(page.getByText('Pays by card')).toBeVisible();
});

test('on 1 April the app moves on to the new financial year, and the next morning to the new day', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Lata Lace');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  const { endDate } = getFinancialYear();
  const afterMidnight = endDate.add(1, 'minute');
  await page.clock.install({ time: endDate.subtract(1, 'minute').toDate() });
  await enter(pavora, shop);

  const yearLine = (year: FinancialYearRange) => shown(page, `Financial Year ${financialYearText(year)}`);
  const formerYear = yearLine(getFinancialYear());
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await expect(page.getByRole('button', { name: /^Sales \(0\)/ })).toBeVisible();
  await expect(formerYear).toBeHidden();
  await page.clock.fastForward('02:00');
  // Vouchers of the new year are neither on a party's statement nor counted on the tab, so both name the year.
  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: /^Kavya Stores/ }).click();
  await expect(formerYear).toBeVisible();
  await press(page, 'Back');
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await expect(formerYear).toBeVisible();
  await openVouchers(page, /^Sales \(0\)/);
  await expect(formerYear).toBeVisible();
  await press(page, 'Create voucher');
  await compose(page, 'Kavya Stores', 'Shirt');
  await press(page, 'SAVE');
  await expect(page.getByText(financialYearText(financialYearOf(afterMidnight)))).toBeVisible();
  await press(page, 'Yes');
  const bill = page.getByRole('button', { name: /SA-1/ });
  await expect(bill).toContainText('01/04/');
  await expect(formerYear).toBeHidden();
  // The list names the financial year, so that nobody mistakes its unpaid amount for everything that is owed.
  await expect(yearLine(financialYearOf(afterMidnight))).toBeVisible();

  // The day book is left open overnight.
  await press(page, 'Back');
  await page.getByRole('tab', { name: 'Reports' }).click();
  await press(page, 'Day-Book');
  await expect(bill).toBeVisible();
  await page.clock.fastForward('24:00:00');
  await press(page, 'Refresh');
  await expect(page.getByText(/^2nd Apr \d+ - 2nd Apr/)).toBeVisible();
  await expect(bill).toBeHidden();
});
