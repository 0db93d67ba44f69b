import { beforeEach, describe, expect, it, vi } from 'vitest';
import { exitApp } from '@/platform/exitApp';
import { globalActions } from '@/services/globalActions';
import { createResetCheck } from '@/services/resets';
import { ActionTypes } from '@/services/ActionTypes';
import { handleBackKey } from '@/navigation/handleBackKey';
import { overlayOpened, setBackRule } from '@/navigation/back';
import { createNavigation } from '@/navigation/createNavigation';
import { navigationActions } from '@/navigation/navigationActions';
import { notifyFocusListeners } from '@/navigation/navigationMiddleware';
import { shownRoute } from '@/navigation/shownRoute';
import type { FocusEventName } from '@/navigation/types';
import { createAppStore } from './createAppStore';

vi.mock('@/platform/exitApp');

let store: ReturnType<typeof createAppStore>;
const shown = () => shownRoute(store.getState().nav).routeName;
const open = (...actions: { type: string }[]) => actions.forEach((action) => store.dispatch(action));

beforeEach(() => {
  store = createAppStore();
  vi.mocked(exitApp).mockClear();
});

describe('resets', () => {
  const signedIn = { type: ActionTypes.signIn.SIGN_IN_USER_MOBILE_SUCCESS, payload: { phone: '9' } };
  const loaded = { type: ActionTypes.configuration.GET_ITEMS_UNITS, payload: [{ name: 'kg' }] };

  it('resets the whole state on sign-out, and marks running loads as outdated', () => {
    const start = store.getState();
    const isCurrent = createResetCheck('user');
    open(signedIn, navigationActions.showHomeScreen());
    store.dispatch(globalActions.logout());
    expect(store.getState()).toEqual(start);
    expect(isCurrent()).toBe(false);
  });

  it('keeps user, companies and navigation when another company opens', () => {
    open(signedIn, navigationActions.showHomeScreen(), loaded);
    const before = store.getState();
    const isCurrent = { user: createResetCheck('user'), company: createResetCheck('company') };
    store.dispatch(globalActions.clearCompanyRelatedData());
    const { signIn, companyLogin, companies, nav, configuration } = store.getState();
    expect([signIn, companyLogin, companies, nav]).toEqual([
      before.signIn,
      before.companyLogin,
      before.companies,
      before.nav,
    ]);
    expect(nav).toBe(before.nav);
    expect(configuration).toEqual(createAppStore().getState().configuration);
    expect([isCurrent.user(), isCurrent.company()]).toEqual([true, false]);
  });
});

describe('focus', () => {
  it('tells a screen which action covered it and which brought it back, even if that is the sign-out', () => {
    const heard: string[] = [];
    const splash = createNavigation(store, shownRoute(store.getState().nav));
    const events: FocusEventName[] = ['willFocus', 'didFocus', 'willBlur'];
    const subscriptions = events.map((event) =>
      splash.addListener(event, ({ action }) => heard.push(`${event} ${action.type}`)),
    );
    open(navigationActions.showCompaniesListScreen(), navigationActions.showNewCompanyRegisterScreen());
    expect([splash.isFocused(), heard]).toEqual([false, []]);
    // The app calls this once the screens have been drawn.
    notifyFocusListeners();
    store.dispatch(globalActions.logout());
    notifyFocusListeners();
    subscriptions.forEach(({ remove }) => remove());
    open(navigationActions.showCompaniesListScreen());
    notifyFocusListeners();
    expect(heard).toEqual(['willBlur SHOW_COMPANIES_LIST', 'willFocus LOGOUT', 'didFocus LOGOUT']);
  });
});

describe('the back key', () => {
  it('closes an open overlay first, then follows the rule of the visible screen, not of a covered one', () => {
    const close = vi.fn();
    const [covered, own] = [vi.fn(), vi.fn()];
    const idOfShown = () => shownRoute(store.getState().nav).id;
    open(navigationActions.showHomeScreen());
    const removals = [setBackRule(idOfShown(), covered)];
    open(navigationActions.showPartySearchScreen({ onRowSelect: vi.fn() }));
    removals.push(setBackRule(idOfShown(), own));
    const closed = overlayOpened(close);
    const coveredSheet = overlayOpened(covered, () => false);

    handleBackKey(store);
    expect([close.mock.calls.length, own.mock.calls.length]).toEqual([1, 0]);
    closed();
    handleBackKey(store);
    expect(own).toHaveBeenCalledOnce();
    [coveredSheet, ...removals].forEach((remove) => remove());
    handleBackKey(store);
    expect(shown()).toBe('ItemsTabScreen');
    expect([covered.mock.calls.length, vi.mocked(exitApp).mock.calls.length]).toEqual([0, 0]);
  });

  it.each([
    ['Splash', []],
    ['CompanyListScreen', [navigationActions.showCompaniesListScreen()]],
    ['ItemsTabScreen', [navigationActions.showHomeScreen()]],
  ])('closes the app on %s', (routeName, actions) => {
    open(...actions);
    handleBackKey(store);
    expect(shown()).toBe(routeName);
    expect(exitApp).toHaveBeenCalledOnce();
  });

  it('does nothing while a company is being registered', () => {
    open({ type: ActionTypes.navigation.SHOW_COMPANY_REGISTER_BANK_DETAILS_SCREEN });
    handleBackKey(store);
    expect(shown()).toBe('RegisterCompanyBankDetails');
    expect(exitApp).not.toHaveBeenCalled();
  });
});
