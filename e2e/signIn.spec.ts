import { expect, mainApp, newPhone, otpFor, partyApp, test } from './support/pavora';

test('a newcomer reads the terms and the slides, signs in and gives a name', async ({ page, pavora }) => {
  const phone = newPhone();
  await page.goto(mainApp());
  await page.getByRole('button', { name: 'Agree and Continue' }).click();
  for (const title of [
    'Create & Manage Invoices on the go',
    'Create Items with your own Custom Attributes',
    'Share Invoices & Account Statements',
    'Free Instant Live Support anytime',
  ]) {
    await expect(page.getByText(title, { exact: true })).toBeInViewport({ ratio: 0.9 });
    await pavora.pressOnSlide(title, 'Next');
  }
  await pavora.pressOnSlide('More Exciting Features', "Let's Go");

  await pavora.askForOtp(phone);
  await page.getByLabel('Your Name').fill('Al');
  await pavora.enterOtp(await otpFor(phone));
  await expect(page.getByText('Invalid Name')).toBeVisible();

  await page.getByLabel('Your Name').fill('Alka Shah');
  await page.getByRole('button', { name: 'Verify' }).click();
  await expect(page.getByText('Welcome', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByText('No companies found')).toBeVisible();

  await pavora.openMenu();
  await expect(page.getByText('Alka Shah')).toBeVisible();
});

test('a wrong number, a wrong OTP and a lost connection each show their own error', async ({
  page,
  context,
  pavora,
}) => {
  const phone = newPhone();
  await page.goto(mainApp());
  await pavora.passIntroduction();
  for (const number of ['', '98765 4321']) {
    await pavora.askForOtp(number);
    await expect(page.getByText('Please enter a correct mobile number!!')).toBeVisible();
  }

  await context.setOffline(true);
  await pavora.askForOtp(phone);
  await expect(page.getByText('Network Error')).toBeVisible();
  await context.setOffline(false);

  await pavora.askForOtp(phone);
  await page.getByLabel('Your Name').fill('Alka Shah');
  const otp = await otpFor(phone);
  await pavora.enterOtp(otp === '123456' ? '654321' : '123456');
  await expect(page.getByText('Wrong OTP entered. Please enter again!!')).toBeVisible();

  const error = { name: 'TooManyTriesError', message: 'Too many tries. Please ask for a new OTP' };
  await page.route(/verification/, (route) => route.fulfill({ status: 422, json: { error } }), { times: 1 });
  await pavora.enterOtp(otp);
  await page.getByRole('button', { name: 'Resend OTP' }).click();
  await expect(page.getByText('OTP sent successfully')).toBeVisible();

  await context.setOffline(true);
  await pavora.enterOtp(otp);
  await expect(page.getByText('Network Error')).toBeVisible();
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Verify' }).click();
  await expect(page.getByText('Companies List')).toBeVisible();
});

test('the party app has a sign-in of its own', async ({ page, pavora }) => {
  await page.goto(partyApp());
  await pavora.passIntroduction();
  await pavora.askForOtp(newPhone());
  await expect(page.getByText('You are not registered to view party details')).toBeVisible();
});
