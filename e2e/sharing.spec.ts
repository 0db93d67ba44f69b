import { callApi, expect, newPhone, otpFor, partyApp, Pavora, test } from './support/pavora';
import { createShop } from './support/shop';
import { enter, openVouchers, press, shown } from './support/vouchers';

test('an invoice is shared by link and with a contact, until its access is switched off', async ({
  page,
  pavora,
  context,
  browser,
}) => {
  await context.grantPermissions(['clipboard-read']);
  const phone = newPhone();
  const shop = await createShop('Leela Lights');
  const party = await shop.addParty('Kavya Stores', 'Maharashtra');
  await callApi(shop.company, 'POST', `~/businesses/${party.id}/contacts`, { id: '', name: 'Meena Shah', phone });
  await shop.addItem('Lamp', 600, 18);
  const bill = await shop.addBill('sales', party.id, 600);
  await enter(pavora, shop);

  await openVouchers(page, /^Sales \(1\)/);
  await press(page, 'Search');
  await page.getByRole('textbox').fill('SA-1');
  await page.getByRole('button', { name: /Voucher #SA-1/ }).click();
  // "Send Receipt" is for vouchers that have not been saved yet. Saved ones are sent with "Share".
  await expect(page.getByRole('checkbox', { name: 'Send Receipt' })).toBeDisabled();
  await press(page, 'More options');
  await page.getByRole('menuitem', { name: 'Share' }).click();
  await context.route(/wa\.me/, (route) => route.fulfill({ body: '' }));
  // Sending the voucher by WhatsApp creates its link first, if there is none.
  await press(page, 'Share to Contacts');
  const firstChat = context.waitForEvent('page');
  await press(page, 'WhatsApp to Meena Shah');
  const [address] = /http[^ ]*\/view\/shared-voucher\/\w+/.exec(decodeURIComponent((await firstChat).url())) ?? [''];
  await press(page, 'Back');
  await expect(page.getByText(address, { exact: true }).first()).toBeVisible();
  await page.getByRole('button', { name: 'More options' }).filter({ visible: true }).click();
  await expect
    .poll(() => page.evaluate(() => navigator.clipboard.readText()))
    .toMatch(/Voucher No: SA-1, Total Amount: Rs\.600\.00$/);
  // A number that gets the link by WhatsApp is listed with its access, as if it had got a message.
  const stranger = newPhone();
  await page.getByLabel('Enter whatsapp no.').fill(stranger);
  const chat = context.waitForEvent('page');
  await press(page, 'WhatsApp to this number');
  expect((await chat).url()).toContain(encodeURIComponent(address));
  await expect(page.getByRole('button', { name: `Disable Access for ${stranger}` })).toBeVisible();
  await press(page, 'Share to Contacts');
  await press(page, 'Message to Meena Shah');
  await expect(page.getByText('Shared Successfully')).toBeVisible();
  await press(page, 'Message to Meena Shah (sent)');
  // Safari opens a new page right after a tap, but not after a request.
  await page.evaluate(() => {
    const { open } = window;
    window.open = (url) => (window.event?.type === 'click' ? open(url) : null);
  });
  const secondChat = context.waitForEvent('page');
  await press(page, 'WhatsApp to Meena Shah');
  await secondChat;
  // Another phone has switched her access off since. The link would not open if she only got it again.
  const readers = await callApi<{ id: string }[]>(shop.company, 'GET', `~/vouchers/${bill.id}/share-status`);
  for (const { id } of readers) await callApi(shop.company, 'PUT', `~/status/${id}/access`, { accessEnabled: false });
  await press(page, 'WhatsApp to Meena Shah (sent)');
  await page.getByText('Your browser has kept WhatsApp closed').waitFor();
  await press(page, 'Back');
  // A contact who got two messages is listed only once.
  await expect(page.getByRole('button', { name: 'Disable Access for Meena Shah' })).toHaveCount(1);

  // The link leads her to the invoice in the party app.
  const hers = await (await browser.newContext()).newPage();
  await hers.goto(address);
  expect(new URL(hers.url()).origin).toBe(partyApp());
  const customer = new Pavora(hers);
  await customer.passIntroduction();
  await customer.askForOtp(phone);
  await hers.getByLabel('Enter 6 Digit OTP here').waitFor();
  await customer.enterOtp(await otpFor(phone));
  await expect(shown(hers, 'Rs.600.00')).toBeVisible();

  await press(page, 'Disable');
  await expect(page.getByText('1 Views')).toBeVisible();
  await press(page, 'Disable Access for Meena Shah');
  await expect(page.getByRole('button', { name: 'Enable Access for Meena Shah' })).toBeVisible();

  // She has already seen the invoice that is open, but every further attempt to open it is refused.
  await press(hers, 'Back');
  await hers.getByRole('button', { name: /Leela Lights/ }).click();
  await press(hers, 'Notifications');
  await hers.getByRole('button', { name: /created a voucher SA-1/ }).click();
  await expect(hers.getByText('Access to this has been switched off')).toBeVisible();
  await expect(shown(hers, 'Rs.600.00')).toBeHidden();
  await hers.goto(address);
  await expect(hers.getByText('This link has been switched off')).toBeVisible();
});

test('on a bad connection, the app never claims that nothing is shared, and switched access shows at once', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Farida Fabrics');
  const party = await shop.addParty('Kavya Stores', 'Maharashtra');
  const reader = { id: '', name: 'Meena Shah', phone: newPhone() };
  await callApi(shop.company, 'POST', `~/businesses/${party.id}/contacts`, reader);
  await shop.addItem('Lamp', 600, 18);
  const { id } = await shop.addBill('sales', party.id, 600);
  await callApi(shop.company, 'POST', '~/vouchers/share', { voucherIds: [id], shareData: [reader] });
  const addLink = () =>
    callApi<{ id: string }[]>(shop.company, 'POST', '~/vouchers/share', { voucherIds: [id], generateLink: true });
  const [[earlier], [newest]] = [await addLink(), await addLink()];
  // Another phone has disabled both links, and enabled the earlier one again.
  await callApi(shop.company, 'PUT', `~/status/${newest.id}/access`, { accessEnabled: false });
  await callApi(shop.company, 'PUT', `~/status/${earlier.id}/access`, { accessEnabled: true });
  await enter(pavora, shop);
  await openVouchers(page, /^Sales \(1\)/);
  await page.getByRole('button', { name: /Rs\.600/ }).click();

  const reads = /\/share-status(\/|$)/;
  const openShares = async () => {
    await press(page, 'More options');
    await page.getByRole('menuitem', { name: 'Share' }).click();
  };
  // A request that never gets a reply must not keep the user on the screen.
  await page.route(reads, () => undefined);
  await openShares();
  await press(page, 'Back');
  await page.unroute(reads);
  await page.route(reads, (route) => route.abort());
  await openShares();
  const retries = page.getByRole('button', { name: 'Try again' });
  await expect(retries).toHaveCount(2);
  await expect(page.getByText('Generate Link')).toHaveCount(0);
  await expect(page.getByText('no data found :(')).toHaveCount(0);
  await page.unroute(reads);
  await retries.first().click();
  await retries.click();

  await page.getByText('Disable', { exact: true }).waitFor();
  await page.route(reads, (route) => route.abort());
  await press(page, 'Disable');
  await expect(page.getByRole('button', { name: 'Enable', exact: true })).toBeVisible();
  await press(page, 'Disable Access for Meena Shah');
  await expect(page.getByRole('button', { name: 'Enable Access for Meena Shah' })).toBeVisible();

  // The link and the message are created, but both replies are lost.
  await page.unroute(reads);
  await page.route(/\/vouchers\/share/, (route) => route.fetch().then(() => route.abort()), { times: 2 });
  await press(page, 'Generate Link');
  await page.getByText('Disable', { exact: true }).waitFor();
  await page.getByLabel('Enter whatsapp no.').fill('98444 44446');
  await press(page, 'Message to this number');
  await expect(page.getByRole('button', { name: 'Disable Access for 9844444446' })).toBeVisible();
});

test('chosen items become a catalogue that anyone with its link can look through', async ({
  page,
  pavora,
  context,
}) => {
  const shop = await createShop('Chitra Crockery');
  await shop.addItem('Blue Cup', 120, 18, 90);
  await shop.addItem('Plate', 250, 18, 200);
  await enter(pavora, shop);
  await page.getByRole('button', { name: 'Blue Cup' }).first().click({ delay: 700 });
  await press(page, 'Actions');
  await press(page, 'Share Items');
  await page.getByLabel('Catalog Name').fill('Diwali');
  await press(page, 'Generate Link');
  const opened = context.waitForEvent('page');
  await page.getByRole('link').click();
  const catalogue = await opened;
  await expect(catalogue.getByRole('heading', { name: 'Diwali – Chitra Crockery' })).toBeVisible();
  await expect(catalogue.getByRole('listitem')).toHaveText([/Blue Cup\s*₹120\.00/]);
  await expect(catalogue.getByText('90.00')).toBeHidden();
});
