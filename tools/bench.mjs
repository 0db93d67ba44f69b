/**
 * `npm run bench`: measures how fast the app starts and how large it is, compared with an empty app of the same
 * framework.
 */
import { spawn } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { installChromium, installPackages, quietExpo, root, run, runOrStop } from './prepare.mjs';

installPackages();
const executablePath = installChromium() || undefined;
const { buildWeb, compress } = await import('./buildWeb.mjs');
const { chromium } = await import('@playwright/test');

const ROUNDS = 9;
const PORT = 18_099;
const address = `http://127.0.0.1:${PORT}`;

const median = (numbers) => [...numbers].sort((a, b) => a - b)[Math.floor(numbers.length / 2)];
const kilobytes = (bytes) => `${Math.round(bytes / 1024)} KB`;
const print = (what, ours, empty, show) =>
  console.log(
    `${what.padEnd(44)} ${show(ours).padStart(9)}   empty app ${show(empty)}, ${(ours / empty).toFixed(2)} times`,
  );

const buildEmpty = (platform) => {
  const folder = join(root, 'dist', `empty-${platform}`);
  const args = ['expo', 'export', '--platform', platform, '--output-dir', folder];
  runOrStop('npx', args, quietExpo, join(root, 'tools', 'bench', 'empty'));
  return folder;
};

/** Serves a built app while `measure` runs. Both apps are served by the same backend, to make them comparable. */
const served = async (appFolder, measure) => {
  const data = mkdtempSync(join(tmpdir(), 'pavora-bench-'));
  const env = { ...process.env, PORT: String(PORT), PAVORA_DATA: data, PAVORA_APP: appFolder };
  const server = spawn(process.execPath, ['--import', 'tsx', 'backend/main.ts'], { cwd: root, env });
  let terminal = '';
  server.stdout.on('data', (text) => (terminal += text));
  while (!terminal.includes('ready')) {
    if (server.exitCode !== null) throw new Error(`The backend did not start:\n${terminal}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  const browser = await chromium.launch({ executablePath });
  try {
    return await measure(browser, () => terminal);
  } finally {
    await browser.close();
    server.kill();
    rmSync(data, { recursive: true, force: true });
  }
};

const phone = { viewport: { width: 393, height: 852 }, hasTouch: true };

/**
 * Measures a first visit with an empty cache: when the first text is shown, when the app runs, and how much is loaded.
 */
const firstVisit = async (browser) => {
  const context = await browser.newContext(phone);
  const page = await context.newPage();
  const network = await context.newCDPSession(page);
  await network.send('Network.enable');
  let bytes = 0;
  network.on('Network.loadingFinished', ({ encodedDataLength }) => (bytes += encodedDataLength));
  await page.goto(address);
  const drawn = await page.evaluate(
    () =>
      new Promise((resolve) => {
        new PerformanceObserver((list) => {
          const paint = list.getEntriesByName('first-contentful-paint')[0];
          if (paint) resolve(paint.startTime);
        }).observe({ type: 'paint', buffered: true });
      }),
  );
  // public/index.html draws the first screen. The app is running once it has replaced that.
  const running = await page.evaluate(
    () =>
      new Promise((resolve) => {
        const look = () =>
          document.querySelector('#root')?.firstElementChild && !document.querySelector('#splash')
            ? resolve(performance.now())
            : requestAnimationFrame(look);
        look();
      }),
  );
  await page.waitForLoadState('networkidle');
  await context.close();
  return { drawn, running, bytes };
};

const firstVisits = async (browser) => {
  await firstVisit(browser);
  const visits = [];
  for (let round = 0; round < ROUNDS; round += 1) visits.push(await firstVisit(browser));
  const middle = (figure) => median(visits.map((visit) => visit[figure]));
  return { drawn: middle('drawn'), running: middle('running'), bytes: middle('bytes') };
};

/** Signs in and opens a company, then measures how long a reload takes to show the home tabs. */
const homeTabs = async (browser, terminal) => {
  const context = await browser.newContext(phone);
  const page = await context.newPage();
  const [, number, password] = /sign in with (\d+), company password (\S+)/.exec(terminal());
  await page.goto(address);
  await page.getByRole('button', { name: 'Agree and Continue' }).click();
  await page.getByRole('button', { name: 'SKIP' }).first().click();
  await page.getByLabel('Mobile No').fill(number);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByLabel('Enter 6 Digit OTP here').waitFor();
  await page.getByLabel('Enter 6 Digit OTP here').fill(/password for \d+: (\d+)/.exec(terminal())[1]);
  await page.getByRole('button', { name: 'Verify' }).click();
  await page.getByRole('button', { name: 'Meera Textiles' }).click();
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Login' }).click();
  const tabs = page.getByRole('tab', { name: 'Items' });
  await tabs.waitFor();

  const times = [];
  for (let round = 0; round < 3; round += 1) {
    const started = performance.now();
    await page.goto(address);
    await tabs.waitFor();
    times.push(performance.now() - started);
  }
  await context.close();
  return median(times);
};

const bundleSize = (folder) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(({ name }) => name.endsWith('.hbc'))
    .reduce((sum, file) => sum + statSync(join(file.parentPath ?? file.path, file.name)).size, 0);

const ourWeb = await buildWeb();
const measureCode = (...parts) =>
  run('npx', ['tsx', 'tools/bench/main.ts', ...parts], { PAVORA_CHROMIUM: executablePath ?? '' });
if (process.argv[2] === 'app') process.exit(measureCode('app') ? 0 : 1);

const emptyWeb = buildEmpty('web');
await compress(emptyWeb);
runOrStop('npx', ['expo', 'export', '--platform', 'android', '--output-dir', 'dist/android'], quietExpo);
const emptyAndroid = buildEmpty('android');

const ours = await served(ourWeb, async (browser, terminal) => ({
  ...(await firstVisits(browser)),
  home: await homeTabs(browser, terminal),
}));
const empty = await served(emptyWeb, firstVisits);

console.log('\nStart in the browser, empty cache');
const milliseconds = (time) => `${Math.round(time)} ms`;
print('  address to first screen drawn', ours.drawn, empty.drawn, milliseconds);
print('  address to the app running in it', ours.running, empty.running, milliseconds);
print('  loaded over the wire, compressed', ours.bytes, empty.bytes, kilobytes);
console.log(`  address to home tabs, company kept open      ${Math.round(ours.home)} ms, 3000 of them the title`);
print('Android bundle', bundleSize(join(root, 'dist', 'android')), bundleSize(emptyAndroid), kilobytes);

measureCode();
