import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { otpFor, test } from './support/pavora';
import { type Phone, startPhone } from './support/phone/phone';
import { openShop } from './support/shop';

// One after the other, so that the app is bundled only once.
test.describe.configure({ mode: 'default' });

let phone: Phone;

test.beforeAll(async () => {
  test.setTimeout(600_000);
  // Whoever blocks the process does not hear that the backend has closed a connection, and then asks on that one.
  await promisify(execFile)(process.execPath, ['tools/buildAndroid.mjs']);
});

test.beforeEach(async () => {
  phone = startPhone();
  const { press, see, type } = phone;
  const shop = await openShop('Lata Linens');
  await shop.addParty('Kavya Stores', 'Maharashtra');
  await shop.addItem('Shirt', 250, 5);
  await press('Agree and Continue');
  await press('SKIP');
  await type('Mobile No', shop.phone);
  await press('Sign in');
  await see('Verify');
  await type('Enter 6 Digit OTP here', await otpFor(shop.phone));
  await press('Verify');
  await press(/Lata Linens/);
  await type('Password', shop.password);
  await press('Login');
  await press('Vouchers');
});

test.afterEach(() => phone.turnOff());

test('an invoice is written on a phone', async () => {
  const { press, see, type } = phone;
  await press(/^Sales \(/);
  await press('Create voucher');
  await press('+ add Party Details');
  await press(/^Kavya Stores/);
  await press('+ add line');
  await press('Add Items From Inventory');
  await press(/^Shirt/);
  await type('Quantity', '2');
  await press('ADD');
  await press('DONE');
  await type('Narration', 'For Diwali');
  await press('SAVE');
  await see(/^SA-1 /);
});

test('a receipt is written on a phone', async () => {
  const { press, see, type } = phone;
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
