import { defineConfig } from '@playwright/test';
import { installChromium } from './tools/prepare.mjs';

/** Set here, so that running a single test file works too. The worker processes inherit it. */
process.env.PAVORA_CHROMIUM ??= installChromium();

/** The tests run against the built app and a local backend of their own, as `npm start` serves them. */
export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: 4,
  // On a busy machine a browser may hang for a while. But a test that fails only now and then may also have found a
  // fault that users meet now and then. To see it, use `--retries=0 --repeat-each=20`. Recording traces may hide it.
  retries: 2,
  timeout: 120_000,
  expect: { timeout: 20_000 },
  reporter: 'list',
  globalSetup: './e2e/support/servers.ts',
  use: {
    viewport: { width: 393, height: 852 },
    hasTouch: true,
    locale: 'en-IN',
    timezoneId: 'Asia/Kolkata',
    trace: 'on-first-retry',
    launchOptions: { executablePath: process.env.PAVORA_CHROMIUM || undefined },
  },
});
