import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { otpFor, test } from './support/pavora';
import { type Phone, startPhone } from './support/phone/phone';
import { createShop } from './support/shop';

// Runs the tests one after the other, so that the app is bundled only once.
test.describe.configure({ mode: 'default' });

let phone: Phone;
let shop: Awaited<ReturnType<typeof createShop>>;

test.beforeAll(async () => {
  test.setTimeout(600_000);
  // Must not block this process. Otherwise it would miss that the backend closes idle connections, and use one of them.
  await promisify(execFile)(process.execPath, ['tools/buildAndroid.mjs']);
});

test.beforeEach(async () => {
  phone = await startPhone();
  const { press, see, type } = phone;
  shop = await createShop('Lata Linens');
  await press('Agree and Continue');
  await press('SKIP');
  await type('Mobile No', shop.phone);
  await press('Sign in');
  await see('Verify');
  await type('Enter 6 Digit OTP here', await otpFor(shop.phone));
  await press('Verify');
  await see(/Lata Linens/);
});

test.afterEach(() => phone.turnOff());

const openCompany = async () => {
  await phone.press(/Lata Linens/);
  await phone.type('Password', shop.password);
  await phone.press('Login');
};

/** Begins an invoice to Kavya Stores, up to the form for its first line. */
const beginInvoice = async () => {
  const { press } = phone;
  await press('Vouchers');
  await press(/^Sales \(/);
  await press('Create voucher');
  await press('+ add Party Details');
  await press(/^Kavya Stores/);
  await press('+ add line');
  await press('Add Items From Inventory');
  await press(/^Shirt/);
};

test('an invoice is written on a phone', async () => {
  const { enter, press, scrollTo, see, type } = phone;
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  await openCompany();
  await beginInvoice();
  await type('Quantity', '2');
  await type('Price', '240');
  await press('ADD');
  await press('DONE');
  // The keyboard was open for the line. It must not leave the top of the bill scrolled out of sight.
  await see('Kavya Stores');
  await scrollTo('Narration');
  await type('Narration', 'For Diwali');
  await press('SAVE');
  await press(/^SA-1 /);
  await press('Edit');
  await scrollTo('Narration');
  // iPhones report this when the user taps into the field. Back must not ask whether to discard an entry.
  await enter('Narration', 'For Diwali');
  await press('Back');
  await see('Create voucher');
});

test('a receipt is written on a phone', async () => {
  const { press, see, type } = phone;
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await openCompany();
  await press('Vouchers');
  await press(/^Receipt \(/);
  await press('Create voucher');
  await press('+ add Particulars');
  await press('Payment Method');
  await press('Against Voucher');
  await press('Payment Method');
  await press('On Account');
  await press(/^Account/);
  await type('Enter Account Name', 'Kavya');
  await press(/^Kavya Stores/);
  await type('Amount Paid', '100.10');
  await press('DONE');
  await press('+ add Transaction Details');
  await press('DONE');
  await press('SAVE');
  await see(/^RE-1 /);
});

test('a refused form scrolls to the missing field, above the keyboard', async () => {
  const { enter, press, scrollTo, see } = phone;
  await press('Add company');
  await enter('Legal Business Name', 'Lata Linens');
  await scrollTo('Next');
  await press('Next');
  await see('Please fill details properly');
  await see('Industry');
});

test('the last hit of a search can be scrolled above the keyboard', async () => {
  const { enter, press, scrollTo } = phone;
  for (const name of ['Kavya', 'Kamal', 'Karan', 'Kanta', 'Kalpana']) await shop.addParty(name, 'Maharashtra');
  await openCompany();
  await press('Parties');
  await press('Search');
  await enter('Enter Party Name...', 'ka');
  await scrollTo(/^Kavya/);
});

test('nothing that is typed or tapped while the phone is busy gets lost', async () => {
  const { enter, press, see, submit, whileBusy } = phone;
  const items = ['Kurta', 'Saree', 'Shirt'];
  for (const name of items) await shop.addItem(name, 250, 5);
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await press(/Lata Linens/);
  await enter('Password', shop.password.slice(0, -1));
  await whileBusy(() => submit('Password', shop.password));

  await press('Items');
  await press('Select');
  await whileBusy(async () => {
    for (const name of items) await press(`Select ${name}`);
  });
  await see(/\(3\)/);
  await press('Leave selection');

  await beginInvoice();
  await enter('Price', '24');
  await whileBusy(async () => {
    await enter('Quantity', '10');
    await enter('Quantity', '1');
    await enter('Price', '240');
    await press('ADD');
  });
  await see('Rs.240');
});
