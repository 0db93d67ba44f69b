/** Takes the pictures of the README from the sample company: `npm run screenshots`. */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { Resvg } from '@resvg/resvg-js';
import { mainApp, Pavora } from '../e2e/support/pavora';
import startServers, { envNames } from '../e2e/support/servers';
import { encodePng } from './images/png.mjs';
import { installChromium, root } from './prepare.mjs';

const folder = join(root, 'docs', 'screenshots');
const size = { width: 393, height: 852 };

/** Reduces the number of colours. Nobody sees it, and the file is a third as large. */
const shrink = (png: Buffer): Buffer => {
  const image = `<image width="${size.width}" height="${size.height}" href="data:image/png;base64,${png.toString('base64')}"/>`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size.width}" height="${size.height}">${image}</svg>`;
  return encodePng(Buffer.from(new Resvg(svg).render().pixels), size.width, size.height);
};

const main = async () => {
  const stopServers = await startServers();
  const browser = await chromium.launch({ executablePath: installChromium() || undefined });
  try {
    const page = await browser.newPage({
      viewport: size,
      hasTouch: true,
      locale: 'en-IN',
      timezoneId: 'Asia/Kolkata',
    });
    const take = async (name: string, shown: string) => {
      await page.getByText(shown).filter({ visible: true }).first().waitFor();
      await page.waitForLoadState('networkidle');
      // Lets animations finish.
      await page.waitForTimeout(1000);
      writeFileSync(join(folder, `${name}.png`), shrink(await page.screenshot()));
    };
    const terminal = readFileSync(process.env[envNames.terminal]!, 'utf8');
    const [, phone, password] = /sign in with (\d+), company password (\w+)/.exec(terminal)!;
    const openTab = (name: string) => page.getByRole('tab', { name }).click();

    mkdirSync(folder, { recursive: true });
    const pavora = new Pavora(page);
    await pavora.signIn(phone);
    await pavora.openCompany('Meera Textiles', password);
    await take('items', 'Bangle Set Ruby');

    await openTab('Parties');
    await page.getByText('Kaveri Silk House').click();
    await take('statement', 'Current Balance');
    await page.goto(mainApp());

    await openTab('Vouchers');
    await page.getByText(/^Sales \(/).click();
    await page.getByText('Kaveri Silk House').first().click();
    await take('invoice', 'Total Amount');
    await page.goto(mainApp());

    await openTab('Reports');
    await page.getByText('Profit or Loss').click();
    await take('profit-and-loss', 'Indirect Expenses');
  } finally {
    await browser.close();
    stopServers();
  }
};

void main();
