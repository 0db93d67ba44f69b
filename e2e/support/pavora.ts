import { readFileSync } from 'node:fs';
import { randomInt } from 'node:crypto';
import { type Page, test as base } from '@playwright/test';
import { registration } from '../../backend/testCompany';
import { envNames } from './servers';

export { expect } from '@playwright/test';

export const mainApp = () => process.env[envNames.main] ?? '';
export const partyApp = () => process.env[envNames.party] ?? '';

const COMPANY_PASSWORD = 'open sesame';

/** Returns a random mobile number, so that every test has a user of its own. */
export const newPhone = () => `9${randomInt(100_000_000, 999_999_999)}`;

/** Waits until the group of the last match in the backend's output differs from `after`, and returns its text. */
const waitForOutput = async (line: RegExp, after?: string): Promise<string> => {
  for (let attempt = 0; attempt < 100; attempt += 1) {
    const last = [...readFileSync(process.env[envNames.terminal] ?? '', 'utf8').matchAll(line)].at(-1);
    if (last && last[1] !== after) return last[1];
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  throw new Error(`The terminal shows nothing like ${line.source}`);
};

/** The last one-time password that the backend has sent to this number. */
export const otpFor = (phone: string, { after }: { after?: string } = {}): Promise<string> =>
  waitForOutput(new RegExp(`One-time password for ${phone}: (\\d{6})`, 'g'), after);

/** The URL where this user's request to join a company can be approved. */
export const joinAddressOf = (phone: string): Promise<string> =>
  waitForOutput(new RegExp(`\\(${phone}\\) asks to join .* open (\\S+)`, 'g'));

const call = async <Reply>(method: string, path: string, body?: object, token?: string): Promise<Reply> => {
  const reply = await fetch(`${mainApp()}/api${path}`, {
    method,
    headers: { 'content-type': 'application/json', ...(token && { authorization: token }) },
    body: body && JSON.stringify(body),
  });
  if (!reply.ok) throw new Error(`${method} ${path}: ${reply.status} ${await reply.text()}`);
  return (await reply.json()) as Reply;
};

export interface Company {
  id: string;
  name: string;
  token: string;
}

/** Sends an API request about the company. `~` stands for the company's path. */
export const callApi = <Reply>({ id, token }: Company, method: string, path: string, body?: object): Promise<Reply> =>
  call(method, path.replace('~', `/i-companies/${id}`), body, token);

export interface Owner {
  phone: string;
  name: string;
  companies: Company[];
  password: string;
  /** Sets the password as another phone would, which ends the company's session on this one. */
  setPassword: (company: Company, password: string) => Promise<unknown>;
}

/** Creates a user with companies through the API, for tests that are not about signing up. */
export const createOwner = async (...companyNames: string[]): Promise<Owner> => {
  const phone = newPhone();
  const name = 'Asha Rao';
  await call('POST', '/i-users/sign-in-user-mobile', { phone, testing: false });
  const signedIn = await call<{ iUser: { id: string }; accessToken: { id: string } }>(
    'POST',
    '/i-users/sign-in-user-mobile-verification',
    { phone, name, otpToken: await otpFor(phone) },
  );
  const own = `/i-users/${signedIn.iUser.id}/companies`;
  const token = signedIn.accessToken.id;
  const setPassword: Owner['setPassword'] = ({ id }, password) =>
    call('PUT', `${own}/${id}/password`, { password }, token);
  const companies = [];
  for (const companyName of companyNames) {
    const { createdCompany, accessToken } = await call<{
      createdCompany: { id: string; name: string };
      accessToken: { id: string };
    }>('POST', `${own}/register/`, { ...registration(companyName), password: COMPANY_PASSWORD }, token);
    companies.push({ ...createdCompany, token: accessToken.id });
  }
  return { phone, name, companies, password: COMPANY_PASSWORD, setPassword };
};

/** Returns a white JPEG with as many pixels as a phone's camera takes. */
export const takePhoto = async (page: Page): Promise<Buffer> => {
  const camera = await page.context().newPage();
  await camera.setViewportSize({ width: 4000, height: 3000 });
  const photo = await camera.screenshot({ type: 'jpeg' });
  await camera.close();
  return photo;
};

/** Simulates a phone's keyboard, which shrinks only the visual viewport and not the page. */
export const raiseKeyboard = (page: Page, top: number): Promise<void> =>
  page.evaluate((height) => {
    Object.defineProperty(visualViewport, 'height', { value: height });
    visualViewport?.dispatchEvent(new Event('resize'));
  }, top);

/** Actions with which most tests begin. */
export class Pavora {
  constructor(readonly page: Page) {}

  /** Accepts the terms and skips the slides that the app shows at its first start. */
  async passIntroduction() {
    await this.page.getByRole('button', { name: 'Agree and Continue' }).click();
    await this.page.getByRole('button', { name: 'SKIP' }).first().click();
  }

  /** Presses the button on the slide with this title. All slides are on the page at once. */
  async pressOnSlide(title: string, button: string) {
    const slide = this.page.getByText(title, { exact: true }).locator('xpath=ancestor::*[.//*[@role="button"]][1]');
    await slide.getByRole('button', { name: button }).click();
  }

  async askForOtp(phone: string) {
    await this.page.getByLabel('Mobile No').fill(phone);
    await this.page.getByRole('button', { name: 'Sign in' }).click();
  }

  async enterOtp(otp: string) {
    await this.page.getByLabel('Enter 6 Digit OTP here').fill(otp);
    await this.page.getByRole('button', { name: 'Verify' }).click();
  }

  /** Opens the app and signs in, up to the list of companies. */
  async signIn(phone: string) {
    // Does not wait for the whole page, as a test may hold back some of its code.
    await this.page.goto(mainApp(), { waitUntil: 'commit' });
    await this.passIntroduction();
    await this.askForOtp(phone);
    await this.page.getByLabel('Enter 6 Digit OTP here').waitFor();
    await this.enterOtp(await otpFor(phone));
  }

  async openCompany(name: string, password: string, { keepMe = true } = {}) {
    await this.page.getByRole('button', { name }).click();
    if (!keepMe) await this.page.getByRole('checkbox', { name: 'Keep me logged In' }).click();
    await this.enterPassword(password);
  }

  async enterPassword(password: string) {
    await this.page.getByLabel('Password', { exact: true }).fill(password);
    await this.page.getByRole('button', { name: 'Login' }).click();
    await this.page.getByRole('tab', { name: 'Items' }).waitFor();
  }

  async openMenu() {
    await this.page.getByRole('button', { name: 'Menu' }).click();
  }
}

export const test = base.extend<{ pavora: Pavora }>({
  pavora: async ({ page }, provide) => provide(new Pavora(page)),
});
