import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const build = async (settings: Record<string, string>, page?: string) => {
  Object.entries(settings).forEach(([name, value]) => vi.stubEnv(`EXPO_PUBLIC_PAVORA_${name}`, value));
  vi.stubGlobal('location', page === undefined ? undefined : { origin: page });
  return import('./environment');
};

beforeEach(() => vi.resetModules());
afterEach(() => {
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
});

test.each([
  [{}, { testing: false, isMainApp: true, baseUrl: 'http://shop.test/api', webUrl: 'http://shop.test/' }],
  [{ VARIANT: 'RELEASE_PRODUCTOIN_PARTY' }, { testing: false, isMainApp: true, mode: 'production' }],
  [
    { VARIANT: 'DEV_STAGING_MAIN', API_STAGING: 'https://staging.test/api', API_PRODUCTION: 'https://live.test/api' },
    { testing: true, isMainApp: true, mode: 'development', baseUrl: 'https://staging.test/api' },
  ],
  [
    { VARIANT: 'RELEASE_PRODUCTION_PARTY', WEB_PRODUCTION: 'https://web.test/' },
    { testing: false, isMainApp: false, deepLinkUrl: 'https://web.test/view/' },
  ],
])('a build in the browser derives its environment from %o', async (settings, expected) => {
  const { ENVIRONMENT } = await build(settings, 'http://shop.test');
  expect(ENVIRONMENT).toMatchObject(expected);
});

test('a phone, which has no page, starts without any setting', async () => {
  const { ENVIRONMENT, DEEPLINK_URL } = await build({});
  expect(ENVIRONMENT.baseUrl).toBe('');
  expect(DEEPLINK_URL).toBe('');
});
