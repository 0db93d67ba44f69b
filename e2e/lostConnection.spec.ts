import { interruptRequest } from './support/interruptRequest';
import { callApi, expect, test } from './support/pavora';
import { createShop } from './support/shop';
import { compose, enter, openVouchers, press } from './support/vouchers';

test('a voucher saved on a dead connection can be corrected and saved again, and exists only once', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Deepa Decor');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  await enter(pavora, shop);
  await openVouchers(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await compose(page, 'Kavya Stores', 'Shirt');

  // The request reaches the backend, but the reply never comes.
  await page.route(/vouchers\/sales\?/, (route) => void route.fetch(), { times: 1 });
  await press(page, 'SAVE');
  await expect(page.getByText(/^No answer yet/)).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('Network Error')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByRole('dialog')).toContainText('may already be saved');
  await press(page, 'No');
  await page.getByRole('textbox', { name: 'Narration' }).fill('For Monday');
  await press(page, 'SAVE');
  const bill = page.getByRole('button', { name: /SA-/ });
  await expect(bill).toContainText('For Monday');
  await expect(bill).toHaveCount(1);

  await bill.click();
  const choose = async (entry: string) => {
    await press(page, 'More options');
    await page.getByRole('menuitem', { name: entry, exact: true }).click();
  };
  await page.route(/read-lock/, () => undefined);
  await choose('Read Lock');
  await press(page, 'Stop waiting');
  await expect(page.getByText('Network Error')).toBeVisible();
  const deliver = await interruptRequest(page, /update-lock/);
  await choose('Update Lock');
  await expect(page.getByText('Network Error')).toBeVisible();
  await choose('Update Unlock');
  await expect(bill).toBeVisible();
  await deliver();
  await page.reload();
  await openVouchers(page, /^Sales \(1\)/);
  await bill.click();
  await expect(page.getByRole('button', { name: 'Edit' })).toBeVisible();
});

test('a request that arrives late undoes no newer change, and a new note is not taken for the one before', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Leela Linen');
  const party = await shop.addParty('Kavya Stores', 'Maharashtra');
  await enter(pavora, shop);

  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: /^Kavya Stores/ }).click();
  await page.getByRole('button', { name: /^Kavya Stores Current Balance/ }).click();
  await press(page, '0 Days');
  const days = page.getByRole('textbox', { name: 'Credit Days' });
  const deliver = await interruptRequest(page, /update-credit-days/);
  await days.fill('30');
  await press(page, 'SAVE');
  await expect(page.getByText('Network Error')).toBeVisible();
  await days.fill('45');
  await press(page, 'SAVE');
  await expect(page.getByText('Succesfully Updated')).toBeVisible();
  await deliver();
  const profile = await callApi<{ creditDays: number }>(shop.company, 'GET', `~/party-profile/${party.id}`);
  expect(profile.creditDays).toBe(45);

  await press(page, 'Back');
  await page.getByRole('button', { name: /notes/i }).click();
  const note = page.getByRole('textbox', { name: 'Add a comment' });
  const write = async (text: string) => {
    await note.fill(text);
    await press(page, 'Add note');
  };
  await page.route(/internal-note\?/, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await write('Pays by cheque');
  await expect(page.getByText('An Error occured')).toBeVisible();
  await press(page, 'Refresh');
  await expect(note).toHaveValue('');
  await write('Closed on Mondays');
  await expect(page.getByText('Closed on Mondays')).toBeVisible();
  await expect(page.getByText('Pays by cheque')).toHaveCount(1);

  // The request for the next note hangs until the user has typed another one. Then its reply is lost.
  let lose = () => {};
  const typed = new Promise<void>((resolve) => (lose = resolve));
  await page.route(/internal-note\?/, (route) => typed.then(() => route.fetch()).then(() => route.abort()), {
    times: 1,
  });
  await write('Wants samples');
  await note.pressSequentially('Has a new shop');
  await page.getByRole('button', { name: 'Delete' }).first().click();
  await expect(page.getByText('Closed on Mondays')).toBeHidden();
  lose();
  await expect(page.getByText('An Error occured')).toBeVisible();
  await press(page, 'Add note');
  for (const text of ['Has a new shop', 'Wants samples']) await expect(page.getByText(text)).toHaveCount(1);
  await expect(note).toHaveValue('');
});

test('a share that arrives late does not reopen closed access, and a photo is added only once', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Charu Cottons');
  const party = await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  const bill = await shop.addBill('sales', party.id, 500);
  await enter(pavora, shop);

  await press(page, 'Pictures of Shirt');
  await press(page, 'Add picture');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Photo');
  await page.route(/items\/\d+\/images/, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await (await chooser).setFiles('assets/images/addParty.png');
  await press(page, 'Try again');
  const pictures = async () => {
    const items = await callApi<{ data: { images: object[] }[] }>(
      shop.company,
      'GET',
      '~/items/page/1?isBasicType=all',
    );
    return items.data[0].images.length;
  };
  await expect.poll(pictures).toBe(1);
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();
  expect(await pictures()).toBe(1);

  await openVouchers(page, /^Sales \(1\)/);
  await page.getByRole('button', { name: /SA-1/ }).click();
  await press(page, 'More options');
  await page.getByRole('menuitem', { name: 'Share' }).click();
  await press(page, 'Share to Contacts');
  await press(page, 'Message to Ravi Patil');
  await expect(page.getByText('Shared Successfully')).toBeVisible();
  const deliver = await interruptRequest(page, /vouchers\/share/);
  await press(page, 'Message to Ravi Patil (sent)');
  await expect(page.getByText('Network Error')).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Disable Access for Ravi Patil');
  await expect(page.getByRole('button', { name: 'Enable Access for Ravi Patil' })).toBeVisible();
  await deliver();
  const shares = await callApi<object[]>(shop.company, 'GET', `~/vouchers/${bill.id}/share-status`);
  expect(shares).toMatchObject([{ accessEnabled: false }]);
});

test('the user can stop waiting for a request inside a sheet, and sending it again adds nothing twice', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Rekha Readymades');
  await shop.addItem('Shirt', 250, 5);
  await enter(pavora, shop);
  await press(page, 'Select');
  await page.getByRole('checkbox', { name: 'Select Shirt' }).click();
  await press(page, 'Actions');
  await press(page, 'Apply Catalogue Label');
  await press(page, 'Add New Catalogue Label');
  await page.getByRole('textbox', { name: /^Catalogue Label Name/ }).fill('Festive');
  await page.route(/item-tags/, (route) => void route.fetch(), { times: 1 });
  await press(page, 'Done');
  await page.getByRole('dialog').getByRole('button', { name: 'Stop waiting' }).click();
  await expect(page.getByText('Network Error')).toBeVisible();
  await press(page, 'Done');
  await expect(page.getByRole('checkbox', { name: 'Select Festive' })).toHaveCount(1);
});

test('text typed after giving up on a look-up is saved as typed', async ({ page, pavora }) => {
  const shop = await createShop('Indu Interiors');
  const { id } = await shop.addParty('Kavya Stores', 'Gujarat');
  await enter(pavora, shop);
  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: /^Kavya Stores/ }).click();
  await page.getByRole('button', { name: /^Kavya Stores Current Balance/ }).click();
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  /**
   * Enters a code whose look-up hangs, presses SAVE, stops waiting, and types into a field that the look-up would fill
   * in.
   */
  const giveUp = async (request: RegExp, code: [string, string], typed: [string, string]) => {
    let answer = () => {};
    const isLate = new Promise<void>((resolve) => (answer = resolve));
    await page.route(request, (route) => isLate.then(() => route.continue()));
    await field(code[0]).fill(code[1]);
    await page.keyboard.press('Tab');
    await press(page, 'SAVE');
    await press(page, 'Stop waiting');
    await field(typed[0]).fill(typed[1]);
    return answer;
  };

  await page.getByRole('button', { name: /^1 Camp Road/ }).click();
  const placeArrives = await giveUp(/geocode/, ['Pincode *', '560001'], ['City *', 'Yelahanka']);
  placeArrives();
  await expect(field('State')).toHaveValue('Karnataka');
  await press(page, 'SAVE');
  await page.getByRole('button', { name: /^1 Camp Road, Yelahanka, Karnataka 560001/ }).click();
  const businessArrives = await giveUp(
    /gsint-details/,
    ['GSTIN', '27ABQPJ5508E1ZL'],
    ['Billing Address *', '9 Hill Road'],
  );
  businessArrives();
  await press(page, 'SAVE');
  await page.getByRole('button', { name: /^9 Hill Road, Mumbai, Maharashtra 400002/ }).waitFor();

  await press(page, 'Bank Details');
  await field('Account name').fill('Kavya Stores');
  await field('Account Number').fill('0012345678');
  const bankArrives = await giveUp(/\/ifsc\//, ['IFSC Code', 'HDFC0001234'], ['Branch', 'Fort']);
  bankArrives();
  await press(page, 'SAVE');
  await page.getByRole('button', { name: /Bank Name - HDFC Bank/ }).waitFor();
  expect(await callApi(shop.company, 'GET', `~/party-profile/${id}`)).toMatchObject({
    address: '9 Hill Road',
    bankDetails: [{ bankName: 'HDFC Bank', branch: 'Fort' }],
  });
});
