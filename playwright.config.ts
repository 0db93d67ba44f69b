import { defineConfig } from '@playwright/test';

/** The journeys run against the built app and a local backend of their own, as `npm start` serves them. */
export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: 4,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: 'list',
  globalSetup: './e2e/support/servers.ts',
  use: {
    viewport: { width: 393, height: 852 },
    hasTouch: true,
    locale: 'en-IN',
    timezoneId: 'Asia/Kolkata',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: process.env.PAVORA_CHROMIUM || undefined },
  },
});
