import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { leaveSplash } from '@/auth/leaveSplash';
import { signInActions } from '@/auth/signInActions';
import { companiesActions } from '@/company/companiesActions';
import { companyLoginActions } from '@/company/companyLoginActions';
import { openCompany } from '@/company/openCompany';
import { registerCompanyActions } from '@/company/registerCompanyActions';
import { EshopActions } from '@/company/eShopActions';
import { ActionTypes } from '@/services/ActionTypes';
import { globalActions } from '@/services/globalActions';
import { fakeServer, noNetwork, refused, type SentRequest } from '@/services/testing/fakeServer';
import { navigationActions } from '@/navigation/navigationActions';
import { shownRoute } from '@/navigation/shownRoute';
import { createAppStore } from './createAppStore';

const device = vi.hoisted(() => new Map<string, string>());
vi.mock('@/platform/keyValueStore', () => {
  const store = {
    read: async (keys: string[]) => Object.fromEntries(keys.map((key) => [key, device.get(key) ?? null])),
    write: async (texts: object) => Object.entries(texts).forEach(([key, text]) => device.set(key, text)),
    remove: async (keys: string[]) => keys.forEach((key) => device.delete(key)),
    clear: async () => device.clear(),
  };
  return { plainStore: store, secretStore: store, beginPage: () => {} };
});

const asha = { id: 'asha', primaryBranchId: 'a1', name: 'Asha Sarees', address: '12 Market Road', city: 'Mumbai' };
const bina = { id: 'bina', primaryBranchId: 'b1', name: 'Bina Books', address: undefined };
const ashaData = { id: 'asha', primaryBranchId: 'a1', name: 'Asha Sarees', address: '12 Market Road' };

const user = { PHONE: '9876543210', USER_ID: 'u1', NAME: 'Asha', ACCESS_TOKEN: 'user-token' };
/** What the phone has stored while Bina's company is open. */
const before = {
  ...user,
  COMPANY_ACCESS_TOKEN: 'bina-token',
  SELECTED_COMPANY_ID: 'bina',
  SELECTED_COMPANY_BRANCH_ID: 'b1',
  SELECTED_COMPANY_DATA: JSON.stringify(bina),
  COMPANY_PRESERVED: 'true',
  ESHOP_PATH_NAME: 'bina-books',
};
const afterwards = {
  ...user,
  COMPANY_ACCESS_TOKEN: 'asha-token',
  SELECTED_COMPANY_ID: 'asha',
  SELECTED_COMPANY_BRANCH_ID: 'a1',
  SELECTED_COMPANY_DATA: JSON.stringify(ashaData),
  COMPANY_PRESERVED: 'true',
};

const newCompany = {
  industry: 'Textiles',
  name: 'Asha Sarees',
  address: '12 Market Road',
  pincode: '400001',
  city: 'Mumbai',
  state: 'Maharashtra',
  country: 'India',
  gstBusinessType: 'Composition GST Business',
  gstin: '27AAAPL1234C1ZV',
  pancard: '',
  geoLoc: { lat: 19, lng: 73 },
  logoUrl: '' as const,
};
const registered = {
  similarCompanies: [],
  accessToken: { id: 'asha-token', iCompanyId: 'asha' },
  createdCompany: { id: 'asha', primaryBranchId: 'a1', name: 'Asha Sarees' },
  createdBranch: { id: 'a1', address: '12 Market Road' },
};

let store: ReturnType<typeof createAppStore>;
const shown = () => shownRoute(store.getState().nav).routeName;
const settled = () => new Promise((resolve) => setTimeout(resolve));

const settings = { id: 's1', financialYear: { startDate: '2024-04-01', endDate: '2025-03-31' } };

/** Responds with what `replyTo` returns. If that is undefined, every login succeeds and every list is empty. */
const serve = (replyTo: (request: SentRequest) => unknown = () => undefined) =>
  fakeServer(async (request) => {
    const reply = await replyTo(request);
    if (reply !== undefined) return reply;
    if (request.url.includes('/register/?')) return registered;
    if (/\/(login|password)\?/.test(request.url)) return { accessToken: { id: 'asha-token', iCompanyId: 'asha' } };
    if (request.url.endsWith('user-company-settings')) return settings;
    return /\/page\//.test(request.url) ? { data: [], totalPages: 1 } : [];
  });

const keep = (stored: Record<string, string>) => {
  device.clear();
  Object.entries(stored).forEach(([key, text]) => device.set(key, text));
};

beforeEach(() => {
  store = createAppStore();
  store.dispatch(navigationActions.showCompaniesListScreen());
  keep(before);
});

describe('what the device stores when a company is opened', () => {
  const password = (keepMe?: boolean) => {
    store.dispatch(companyLoginActions.selectCompany(asha));
    return store.dispatch(companyLoginActions.companyPasswordLogin({ companyId: 'asha', password: 'x', keepMe }));
  };
  const withStore = { accessToken: { id: 'asha-token' }, eShopPathName: 'asha-sarees' };

  it.each<[string, () => Promise<unknown>, object, unknown?]>([
    ['a password', () => password(), afterwards],
    ['a password of a company with an online store', () => password(), { ESHOP_PATH_NAME: 'asha-sarees' }, withStore],
    ['a password that is asked for again next time', () => password(false), { COMPANY_PRESERVED: 'false' }],
    [
      'a new password',
      () => {
        keep({ ...before, COMPANY_PRESERVED: 'false' });
        store.dispatch(companyLoginActions.setSelectedCompanyData(asha));
        return store.dispatch(
          companyLoginActions.updateCompanyPasswordForUser({ companyId: 'asha', newPassword: 'x' }),
        );
      },
      afterwards,
    ],
    [
      'its registration',
      () => {
        keep({ ...before, COMPANY_PRESERVED: 'false' });
        store.dispatch(navigationActions.showNewCompanyRegisterScreen());
        const registration = { companyDetails: newCompany, password: 'x', skipSimilarCompanyCheck: false };
        return store.dispatch(registerCompanyActions.registerCompany(registration));
      },
      afterwards,
    ],
    [
      'the list of companies',
      () => store.dispatch(openCompany({ company: asha, eShopPathName: 'asha-sarees' })),
      { COMPANY_ACCESS_TOKEN: 'bina-token', ESHOP_PATH_NAME: 'asha-sarees' },
    ],
    [
      'a restart',
      () => {
        keep({ ...afterwards, ESHOP_PATH_NAME: 'asha-sarees' });
        return store.dispatch(leaveSplash());
      },
      { ESHOP_PATH_NAME: 'asha-sarees' },
    ],
  ])('through %s', async (_way, open, differences, login) => {
    serve(({ url }) => (/\/login\?/.test(url) ? login : undefined));
    await open();
    const expected: Record<string, unknown> = { ...afterwards, ...differences };
    expect(Object.fromEntries(device)).toEqual(expected);
    expect(store.getState().companyLogin).toMatchObject({ selectedCompanyId: 'asha', selectedCompanyName: asha.name });
    expect(store.getState().eShop.isEnabled).toBe('ESHOP_PATH_NAME' in expected);
    expect(shown()).toBe('ItemsTabScreen');
  });
});

test('replies for the previous company are dropped and start no further loads', async () => {
  let answerBina = () => {};
  const waiting = new Promise<void>((resolve) => (answerBina = resolve));
  const sent = serve(async ({ url }) => {
    const isBranches = url.endsWith('i-branches');
    if (!url.includes('/bina/')) return isBranches ? [{ id: 'a1' }] : undefined;
    await waiting;
    return isBranches ? [{ id: 'b1' }] : undefined;
  });
  await store.dispatch(openCompany({ company: bina }));
  await settled();
  await store.dispatch(openCompany({ company: asha }));
  await settled();
  answerBina();
  await settled();
  expect(store.getState().companies.branches).toEqual([{ id: 'a1' }]);
  expect(sent.filter(({ url }) => url.includes('vouchers/types'))).toHaveLength(1);
});

test.each([
  ['picked another company', () => store.dispatch(companyLoginActions.selectCompany(bina)), 'CompanyPasswordEntry'],
  [
    'signed out',
    () => {
      device.clear();
      store.dispatch(globalActions.logout());
    },
    'Splash',
  ],
])('a company does not open if the user has %s during its login', async (_what, leave, screen) => {
  let answer = () => {};
  const waiting = new Promise<void>((resolve) => (answer = resolve));
  serve(({ url }) => (/\/login\?/.test(url) ? waiting : undefined));
  store.dispatch(companyLoginActions.selectCompany(asha));
  const login = store.dispatch(companyLoginActions.companyPasswordLogin({ companyId: 'asha', password: 'x' }));
  await settled();
  store.dispatch(navigationActions.showCompaniesListScreen());
  leave();
  const remembered = new Map(device);
  answer();
  await login;
  expect(shown()).toBe(screen);
  expect(device).toEqual(remembered);
});

test.each([
  ['a refusal with a reason', 'Not approved yet', refused({ error: { message: 'Not approved yet' } }, 403)],
  ['a reply without a token', 'Invalid Password', {}],
  ['no network', 'Network Error', noNetwork],
  ['the page of a broken gateway', 'Something went wrong', refused('<html>', 502)],
])('a failed login (%s) reports "%s" and opens no company', async (_what, text, reply) => {
  serve(({ url }) => (/\/login\?/.test(url) ? reply : undefined));
  const onFailure = vi.fn();
  await store.dispatch(companyLoginActions.companyPasswordLogin({ companyId: 'asha', password: 'x', onFailure }));
  expect(onFailure.mock.calls).toEqual([[text]]);
  expect(Object.fromEntries(device)).toEqual(before);
  expect(shown()).toBe('CompanyListScreen');
});

test.each([
  ['the company password', () => companyLoginActions.companyPasswordLogin({ companyId: 'asha', password: 'x' })],
  [
    'a new password',
    () => {
      store.dispatch(companyLoginActions.forgotPassword({ companyName: asha.name }));
      store.dispatch({ type: ActionTypes.navigation.SHOW_CREATE_COMPANY_PASSWORD_SCREEN });
      return companyLoginActions.updateCompanyPasswordForUser({ companyId: 'asha', newPassword: 'x' });
    },
  ],
])('when a company token is refused, the user enters %s and returns to the form below', async (_way, login) => {
  serve(({ url }) => {
    const isRefused = url.startsWith('/i-companies') && device.get('COMPANY_ACCESS_TOKEN') !== 'asha-token';
    return isRefused ? refused({}, 401) : url.endsWith('i-branches') ? [{ id: 'a1' }] : undefined;
  });
  device.set('COMPANY_ACCESS_TOKEN', 'asha-token');
  await store.dispatch(openCompany({ company: asha }));
  await settled();
  store.dispatch(navigationActions.showFinancialYearScreen());
  const form = shownRoute(store.getState().nav);

  device.set('COMPANY_ACCESS_TOKEN', 'ended');
  const [onSuccess, onFailure] = [vi.fn(), vi.fn()];
  const load = () => store.dispatch(companiesActions.getBranches({ onSuccess, onFailure }));
  const loads = [load(), load()];
  await settled();
  expect(shown()).toBe('CompanyPasswordEntry');
  await store.dispatch(login());
  await Promise.all(loads);
  expect(shownRoute(store.getState().nav)).toBe(form);
  expect([onSuccess.mock.calls.length, onFailure.mock.calls]).toEqual([2, []]);

  device.set('COMPANY_ACCESS_TOKEN', 'ended again');
  const goBack = () => store.dispatch({ type: 'GO_BACK', payload: { id: shownRoute(store.getState().nav).id } });
  const giveUp = async () => {
    const refusedLoad = load();
    await settled();
    goBack();
    await refusedLoad;
  };
  await giveUp();
  expect(onFailure.mock.calls).toEqual([['Please relogin to app']]);
  // The form requests its data when it comes back into view. That must not open the password screen again.
  await load();
  expect(shownRoute(store.getState().nav)).toBe(form);
  goBack();
  await giveUp();
  expect(shown()).toBe('CompanyListScreen');
});

test('after a month without use, the user signs in, enters the company password and returns to the form', async () => {
  serve(({ url }) => {
    if (url.endsWith('verification')) {
      return { iUser: { id: 'u1', phone: user.PHONE }, accessToken: { id: 'new-user-token' } };
    }
    if (url.endsWith('/companies')) return device.get('ACCESS_TOKEN') === 'ended' ? refused({}, 401) : [asha];
    return url.startsWith('/i-companies') && device.get('COMPANY_ACCESS_TOKEN') !== 'asha-token'
      ? refused({}, 401)
      : undefined;
  });
  device.set('COMPANY_ACCESS_TOKEN', 'asha-token');
  await store.dispatch(openCompany({ company: asha }));
  await settled();
  store.dispatch(navigationActions.showFinancialYearScreen());
  const form = shownRoute(store.getState().nav);

  device.set('ACCESS_TOKEN', 'ended');
  // As on a phone that can no longer read the stored token.
  device.delete('COMPANY_ACCESS_TOKEN');
  const onSuccess = vi.fn();
  const load = store.dispatch(companiesActions.getBranches({ onSuccess }));
  await vi.waitFor(() => expect(shown()).toBe('SignInScreen'));
  store.dispatch(navigationActions.showVerifyOTPScreen({ title: '' }));
  await store.dispatch(signInActions.verifyOTP({ phone: user.PHONE, otpToken: '123456' }));
  await vi.waitFor(() => expect(shown()).toBe('CompanyPasswordEntry'));
  await store.dispatch(companyLoginActions.companyPasswordLogin({ companyId: 'asha', password: 'x' }));
  await load;
  expect(shownRoute(store.getState().nav)).toBe(form);
  expect(onSuccess).toHaveBeenCalledOnce();
});

test.each([
  ['loading the list of companies', () => companyLoginActions.fetchCompanyList()],
  ['entering a company password', () => companyLoginActions.companyPasswordLogin({ companyId: 'asha', password: 'x' })],
])('with an expired user token, %s leads to the sign-in', async (_what, ask) => {
  serve(({ url }) => (url.startsWith('/i-companies') ? undefined : refused({}, 401)));
  await store.dispatch(ask());
  await vi.waitFor(() => expect([shown(), device.has('ACCESS_TOKEN')]).toEqual(['Splash', false]));
});

test('registering a company sends the codes that the backend expects, and the logo if there is one', async () => {
  const sent = serve();
  const logoUrl = { name: 'logo', url: 'https://files/logo', fileType: 'image/jpeg' };
  const registration = { companyDetails: { ...newCompany, logoUrl }, password: 'x', skipSimilarCompanyCheck: true };
  await store.dispatch(registerCompanyActions.registerCompany(registration));
  const { industry, name, pancard, gstBusinessType: _text, logoUrl: _none, ...place } = newCompany;
  expect(sent[0]).toMatchObject({
    url: expect.stringContaining('/i-users/u1/companies/register/?access_token=user-token'),
    body: {
      password: 'x',
      companyData: { industry, name, pancard },
      branchData: { ...place, name: 'Primary Location', gstBusinessType: 'composite' },
      skipSimilarCompanyCheck: true,
      logoImage: logoUrl,
    },
  });
});

describe('the online store', () => {
  const status = () => [store.getState().eShop.isEnabled, device.get('ESHOP_PATH_NAME')];

  it('is open or closed as the list of companies says, not as the device remembers', async () => {
    serve(({ url }) => (url.endsWith('/companies') ? [{ ...asha, eShopPathName: 'renamed' }, bina] : undefined));
    await store.dispatch(openCompany({ company: asha }));
    await settled();
    expect(status()).toEqual([true, 'renamed']);
    await store.dispatch(openCompany({ company: bina, eShopPathName: 'closed-since' }));
    await settled();
    expect(status()).toEqual([false, undefined]);
    serve(({ url }) => (url.endsWith('/companies') ? refused() : undefined));
    await store.dispatch(openCompany({ company: asha }));
    await settled();
    expect(status()).toEqual([undefined, undefined]);
  });

  // For each time that the user switches the store: whether on or off, and whether the backend accepts that.
  it.each<[string, [boolean, boolean][], [boolean, string | undefined]]>([
    ['on', [[true, true]], [true, 'shop']],
    ['on (refused)', [[true, false]], [false, undefined]],
    [
      'on and off',
      [
        [true, true],
        [false, true],
      ],
      [false, undefined],
    ],
    [
      'on and off (refused)',
      [
        [true, true],
        [false, false],
      ],
      [true, 'shop'],
    ],
    [
      'on (refused) and off (refused)',
      [
        [true, false],
        [false, false],
      ],
      [false, undefined],
    ],
    [
      'on (refused) and off',
      [
        [true, false],
        [false, true],
      ],
      [false, undefined],
    ],
  ])('keeps the last state that the backend accepted: switched %s', async (_turns, turns, end) => {
    device.delete('ESHOP_PATH_NAME');
    // The first request takes longest, so that a later one could overtake it.
    const sent = serve(async () => {
      const [, isFollowed] = turns[sent.length - 1];
      await new Promise((resolve) => setTimeout(resolve, 10 / sent.length));
      return isFollowed ? {} : refused();
    });
    const heard = vi.fn();
    await Promise.all(
      turns.map(([val]) =>
        store.dispatch(
          EshopActions.setShopStatus(
            { val, shopName: 'shop' },
            () => heard(true),
            () => heard(false),
          ),
        ),
      ),
    );
    expect(sent.map(({ url }) => url.endsWith('enable'))).toEqual(turns.map(([val]) => val));
    expect(heard.mock.calls.flat()).toEqual(turns.map(([, isFollowed]) => isFollowed));
    expect(status()).toEqual(end);
  });
});
