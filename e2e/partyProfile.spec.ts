import type { Page } from '@playwright/test';
import { callApi, expect, test } from './support/pavora';
import { createShop } from './support/shop';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' }).filter({ visible: true });

const fill = async (page: Page, fields: Record<string, string>) => {
  for (const [name, text] of Object.entries(fields)) await page.getByRole('textbox', { name, exact: true }).fill(text);
};

/** Delays the next matching request until the returned function is called. */
const hold = async (page: Page, request: RegExp) => {
  let send = () => {};
  const isSent = new Promise<void>((resolve) => (send = resolve));
  await page.route(request, (route) => isSent.then(() => route.continue()), { times: 1 });
  return async () => {
    const answer = page.waitForResponse(request);
    send();
    await answer;
  };
};

interface Profile {
  id: string;
  logoImage?: { url: string };
  account: { balance: number; isDebit: boolean };
  team: { id: string; name: string; phone: string }[];
}

test('a party is entered with its whole profile, corrected, and billed by its own terms', async ({ page, pavora }) => {
  const shop = await createShop('Lata Textiles');
  await shop.addParty('Blue Bird Roadways', 'Maharashtra', 'transporter');
  await shop.addItem('Shirt', 250, 5);
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Lata Textiles', shop.password);

  // The party's owner is a new contact. The user has copied the phone number from a message.
  await page.getByRole('tab', { name: 'Parties' }).click();
  await button(page, 'Add party').dblclick();
  await fill(page, { 'Business Name *': 'Gupta and Sons' });
  await button(page, 'Mobile No *').click();
  await page.getByPlaceholder('Search Contact by phone').fill('+91 98200 12345');
  await button(page, 'Add New Contact').click();
  await fill(page, { Name: 'Ravi Gupta' });
  await button(page, 'ADD').click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Logo').click();
  await button(page, 'Gallery').click();
  const stored = page.waitForResponse(/\/uploads\//);
  await (await chooser).setFiles('assets/images/party_placeholder.png');
  await stored;
  await expect(button(page, 'Logo')).not.toHaveAttribute('aria-busy', 'true');
  await button(page, 'SAVE').dblclick();
  await expect(page.getByText('Successfully Created')).toBeVisible();

  // SAVE is pressed while the GSTIN field still has the focus, so its look-up has to finish first.
  await button(page, /^Address not added/).click();
  await page.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Regular GST Business' }).click();
  await fill(page, { GSTIN: '27abqpj5508e1zl' });
  await button(page, 'SAVE').click();
  await expect(button(page, /GST - 27ABQPJ5508E1ZL PAN - ABQPJ5508E/)).toBeVisible();

  await button(page, '0 Days').click();
  await fill(page, { 'Credit Days': '45' });
  await button(page, 'SAVE').click();
  await button(page, /^Rs 0/).click();
  await fill(page, { 'Opening Balance': '1500.5' });
  await page.getByRole('radio', { name: 'Debit' }).click();
  await expect(page.getByText('At the start, Gupta and Sons owed you Rs. 1500.50')).toBeVisible();
  await button(page, 'SAVE').click();
  await expect(button(page, 'Rs 1500.50 Dr')).toBeVisible();

  // The first shipping address starts as a copy of the billing address, the next one is empty.
  await button(page, 'Shipping Address').click();
  await button(page, 'Add another Shipping Address').click();
  await expect(page.getByRole('textbox', { name: 'Shop Name' })).toHaveValue('');
  await fill(page, { 'Shop Name': 'Godown', Address: 'Plot 5', Pincode: '400001' });
  await button(page, 'SAVE').click();
  await expect(button(page, /^Plot 5 Mumbai, Maharashtra/)).toBeVisible();

  await button(page, 'Secondary Contacts').click();
  await button(page, 'Name *').click();
  await expect(button(page, /Ravi Gupta/)).toBeHidden();
  await button(page, /Ravi Patil/).click();
  await button(page, 'SAVE').click();
  await button(page, /^Ravi Patil/).click();
  await fill(page, { 'Name *': 'Ravindra Patil' });
  await button(page, 'UPDATE').click();
  await button(page, 'Ok').click();
  await expect(button(page, /^Ravindra Patil/)).toBeVisible();

  await button(page, 'Bank Details').click();
  await fill(page, { 'Account name': 'Gupta and Sons', 'Account Number': '0012345678', 'IFSC Code': 'HDFC0001234' });
  await button(page, 'SAVE').click();
  await expect(button(page, /Bank Name - HDFC Bank IFSC - HDFC0001234/)).toBeVisible();

  await button(page, 'Sales Discount').click();
  await fill(page, { Discount: '10' });
  await page.getByRole('radio', { name: 'WSP' }).click();
  await button(page, 'SAVE').click();
  await button(page, 'Transportation Details').click();
  await fill(page, { Transporter: 'bird' });
  await button(page, 'Blue Bird Roadways').click();
  await button(page, 'SAVE').click();
  await expect(button(page, 'Blue Bird Roadways')).toBeVisible();

  // The party moves to another state.
  await button(page, /GST - /).click();
  await fill(page, { 'Pincode *': '560001' });
  await button(page, 'SAVE').click();
  await expect(button(page, /Bengaluru, Karnataka 560001/)).toBeVisible();

  const { data } = await callApi<{ data: Profile[] }>(shop.company, 'GET', '~/businesses/page/1?searchText=Gupta');
  expect(data).toHaveLength(1);
  const profile = await callApi<Profile>(shop.company, 'GET', `~/party-profile/${data[0].id}`);
  expect(profile).toMatchObject({
    name: 'Gupta and Sons',
    relationType: 'customer',
    gstBusinessType: 'regular',
    state: 'Karnataka',
    creditDays: 45,
    account: { balance: 1500.5, isDebit: true },
    shipping: [
      { address: '8 Mangaldas Market, Kalbadevi', city: 'Mumbai' },
      { name: 'Godown', city: 'Mumbai' },
    ],
    bankDetails: [{ accountNumber: '0012345678', branch: 'Branch 001234' }],
    transporterIds: [{ name: 'Blue Bird Roadways' }],
    salesDiscounts: [{ discountValue: '10', discountUnit: '%', useWholesalePrice: true }],
  });
  expect(profile.logoImage?.url).toContain('http');
  expect(profile.team.map(({ name }) => name).sort()).toEqual(['Ravi Gupta', 'Ravindra Patil']);

  // A price of 250 with 5 % GST: first less 10 %, later less 30 rupees instead.
  await button(page, 'Back').click();
  await expect(button(page, /^Gupta and Sons 8 Mangaldas Market, Kalbadevi Regular Customer/)).toBeVisible();
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await button(page, /^Sales \(0\)/).click();
  await button(page, 'Create voucher').click();
  await button(page, '+ add Party Details').click();
  await button(page, /^Gupta and Sons/).click();
  await button(page, '+ add line').click();
  await button(page, 'Add Items From Inventory').click();
  await button(page, /^Shirt/).click();
  await button(page, 'ADD').click();
  await button(page, 'DONE').click();
  await button(page, /^8 Mangaldas Market, Kalbadevi, Bengaluru/).click();
  await page.getByRole('combobox', { name: 'Stored address' }).click();
  await page.getByRole('option', { name: /^Godown, Plot 5/ }).click();
  await button(page, 'ADD').click();
  await expect(button(page, /^Plot 5, Mumbai/)).toBeVisible();
  const discount = page.getByRole('switch', { name: 'Exclusive Discount' });
  if ((await discount.getAttribute('aria-checked')) !== 'true') await discount.click();
  const total = (amount: string) => page.getByText(amount, { exact: true }).filter({ visible: true });
  await expect(total('Rs.236.25')).toBeVisible();
  await button(page, '(View & Edit)').click();
  await button(page, '+ add more item group discount').click();
  await fill(page, { Discount: '30' });
  await page.getByRole('radio', { name: 'Rs', exact: true }).click();
  await button(page, 'SAVE').click();
  await expect(page.getByText('Updated for Gupta and Sons, not only for this voucher')).toBeVisible();
  await expect(page.getByText('30 Rs. Wholesale Price')).toBeVisible();
  await button(page, 'Back').click();
  await expect(total('Rs.231.00')).toBeVisible();
});

test('changes to a party show on every screen, even if the reply comes late or never', async ({ page, pavora }) => {
  const shop = await createShop('Madhu Metals');
  await shop.addParty('Kavya Stores', 'Gujarat');
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Madhu Metals', shop.password);
  await page.getByRole('tab', { name: 'Parties' }).click();
  await button(page, /^Kavya Stores/).click();
  const heading = button(page, /^Kavya Stores Current Balance/);
  await heading.click();

  // The user leaves the form before the reply, and is looking at another list when it arrives.
  const nameArrives = await hold(page, /\/name$/);
  await button(page, /^Kavya Stores/).click();
  await fill(page, { 'Business Name *': 'Kavya Silks' });
  await button(page, 'UPDATE').click();
  await button(page, 'Back').click();
  await button(page, 'Back').click();
  await heading.waitFor();
  await button(page, 'Back').click();
  await button(page, 'Parties').click();
  await page.getByRole('menuitem', { name: 'Accounts' }).click();
  await expect(button(page, /^Kavya Stores/)).toBeVisible();
  await nameArrives();
  await expect(button(page, /^Kavya Silks/)).toBeVisible();

  await button(page, 'Accounts').click();
  await page.getByRole('menuitem', { name: 'Parties' }).click();
  await button(page, /^Kavya Silks/).click();

  // The profile loads while the user is editing its address. It must not start a look-up that replaces the typed city.
  const profileArrives = await hold(page, /party-profile/);
  await button(page, /^Kavya Silks Current Balance/).click();
  await button(page, /^1 Camp Road/).click();
  await fill(page, { 'Pincode *': '560001' });
  await page.keyboard.press('Tab');
  await expect(page.getByRole('textbox', { name: 'City *' })).toHaveValue('Bengaluru');
  await fill(page, { 'City *': 'Yelahanka' });
  await profileArrives();
  await button(page, 'SAVE').click();
  await expect(button(page, /^1 Camp Road, Yelahanka, Karnataka 560001/)).toBeVisible();

  await button(page, 'Bank Details').click();
  await fill(page, { 'Account name': 'Kavya Silks', 'Account Number': '0012345678', 'IFSC Code': 'HDFC0001234' });
  await page.route(/bank-details$/, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await button(page, 'SAVE').click();
  await expect(page.getByText('Network Error')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Yes').click();
  await expect(button(page, /Account No - 0012345678/)).toBeVisible();
});

test('a city is filled in as soon as its pincode is complete, but never into text that is being typed', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Surat Silks');
  await shop.addParty('Kavya Stores', 'Gujarat');
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Surat Silks', shop.password);
  await page.getByRole('tab', { name: 'Parties' }).click();
  await button(page, /^Kavya Stores/).click();
  await button(page, /^Kavya Stores Current Balance/).click();
  await button(page, 'Shipping Address').click();
  const [pincode, city, state] = ['Pincode', 'City', 'State'].map((name) => page.getByRole('textbox', { name }));
  const isSameAsBilling = page.getByRole('checkbox', { name: 'Same as billing details' });

  await expect(isSameAsBilling).toBeChecked();
  await pincode.pressSequentially('395002');
  await expect(isSameAsBilling).not.toBeChecked();
  await expect(city).toHaveValue('Surat');
  await expect(pincode).toBeFocused();

  // A user who has not noticed that the city is filled in types it again. This replaces the text.
  await page.keyboard.press('Enter');
  await page.keyboard.type('Surat');
  await expect(city).toHaveValue('Surat');

  // On a slow connection, the user is already in the city field when the city arrives.
  const answer = await hold(page, /geocode/);
  // A foreign postcode keeps its space.
  await pincode.fill('114 55');
  await expect(pincode).toHaveValue('114 55');
  // As it stands on a letterhead.
  await pincode.fill('560 001');
  await city.click();
  await page.keyboard.press('End');
  await answer();
  await expect(city).toHaveValue('Bengaluru');
  await page.keyboard.type('Yelahanka');
  await expect(city).toHaveValue('Yelahanka');

  const answerLater = await hold(page, /geocode/);
  await pincode.fill('400002');
  await city.fill('Kalba');
  await answerLater();
  await expect(state).toHaveValue('Maharashtra');
  await page.keyboard.type('devi');
  await button(page, 'SAVE').click();
  await expect(button(page, /^1 Camp Road Kalbadevi, Maharashtra/)).toBeVisible();
});

test('an unknown pincode is marked as long as it is in the field, and does not change the state of the party', async ({
  page,
  context,
  pavora,
}) => {
  const shop = await createShop('Goa Glass');
  const { id } = await shop.addParty('Kavya Stores', 'Goa');
  await shop.addItem('Vase', 250, 18);
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Goa Glass', shop.password);
  const incorrect = page.getByText('Incorrect Pincode').filter({ visible: true });
  await page.getByRole('tab', { name: 'Parties' }).click();
  await button(page, /^Kavya Stores/).click();
  await button(page, /^Kavya Stores Current Balance/).click();
  await button(page, /^1 Camp Road/).click();
  await fill(page, { 'City *': 'Panaji', 'Pincode *': '403999' });
  await expect(incorrect).toBeVisible();
  await button(page, 'SAVE').click();
  await button(page, /^1 Camp Road, Panaji, Goa 403999/).click();
  await expect(incorrect).toBeVisible();
  await button(page, 'Back').click();

  await button(page, 'Shipping Address').click();
  await fill(page, { Pincode: '403998', Address: '' });
  await expect(incorrect).toBeVisible();
  await button(page, 'SAVE').click();
  await expect(page.getByText('cannot be empty')).toBeVisible();
  await expect(incorrect).toBeVisible();
  await fill(page, { Address: 'Shed 2' });
  await button(page, 'SAVE').click();
  // A pincode that could not be looked up without a connection is looked up again before it is saved.
  await button(page, /^Shed 2 Panaji, Goa/).click();
  await context.setOffline(true);
  await fill(page, { Pincode: '400002' });
  await expect(page.getByText('Network Error')).toBeVisible();
  await button(page, 'UPDATE').click();
  await expect(page.getByRole('alert').getByText('Network Error')).toBeVisible();
  await context.setOffline(false);
  await button(page, 'UPDATE').click();
  await expect(button(page, /^Shed 2 Mumbai, Maharashtra/)).toBeVisible();
  expect(await callApi(shop.company, 'GET', `~/party-profile/${id}`)).toMatchObject({ city: 'Panaji', state: 'Goa' });

  // Another phone has added an item group meanwhile.
  await shop.addItem('Scarf', 100, 5);
  await button(page, 'Sales Discount').click();
  await expect(page.getByRole('textbox', { name: 'Discount' })).toHaveCount(2);
});

test('a supplier added from a purchase is a vendor, whose opening balance is a credit', async ({ page, pavora }) => {
  const shop = await createShop('Tara Traders');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await pavora.signIn(shop.phone);
  await pavora.openCompany('Tara Traders', shop.password);
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await button(page, /^Purchase \(0\)/).click();
  await button(page, 'Create voucher').click();
  await button(page, '+ add Party Details').click();
  await page.getByPlaceholder('Enter Party Name...').fill('Jain Mills');
  await button(page, '+ Add New Party').click();
  await expect(page.getByRole('combobox')).toHaveText(/Vendor/);
  await button(page, 'Mobile No *').click();
  await button(page, /Ravi Patil/).click();
  await button(page, 'SAVE').click();
  await button(page, /^Rs 0/).click();
  await fill(page, { 'Opening Balance': '700' });
  await expect(page.getByText('At the start, you owed Jain Mills Rs. 700.00')).toBeVisible();
  await button(page, 'SAVE').click();
  await expect(button(page, 'Rs 700.00 Cr')).toBeVisible();
  await button(page, /^Jain Mills/).click();
  await page.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Customer' }).click();
  await button(page, 'UPDATE').click();
  await expect(page.getByText('By the opening balance, you owed Jain Mills Rs. 700.00')).toBeVisible();
});
