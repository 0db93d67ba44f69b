import { describe, expect, it } from 'vitest';
import type { Action } from '@/services/state';
import { navigationActions } from './navigationActions';
import { navigationReducer } from './navigationReducer';
import { initialState, reduceNavigation } from './router';
import { rootOf } from './routes';
import { shownRoute } from './shownRoute';
import type { NavigationState, Route } from './types';

const start = navigationReducer(undefined, { type: 'START' });

/** An action, or a function that creates one from the ids of open screens. */
type Step = Action | ((idOf: (routeName: string) => string) => Action);

const after = (...steps: Step[]) => {
  // A screen keeps the id that it was opened with, even if another one with the same name has opened since.
  const ids = new Map<string, string>();
  return steps.reduce<NavigationState>((nav, step) => {
    const idOf = (routeName: string) => ids.get(routeName) ?? find(nav.routes, routeName)?.id ?? '';
    const next = navigationReducer(nav, typeof step === 'function' ? step(idOf) : step);
    const { routeName, id } = shownRoute(next);
    if (!ids.has(routeName)) ids.set(routeName, id);
    return next;
  }, start);
};

const find = (routes: Route[] = [], routeName: string): Route | undefined =>
  routes.find((route) => route.routeName === routeName) ??
  routes.map((route) => find(route.routes, routeName)).find(Boolean);

/** The open screens as one text, with the selected tab in brackets: "Home: HomeTabs[ItemsTabScreen] > Search". */
const sketch = (nav: NavigationState): string => {
  const { routeName, routes = [], isDrawerOpen } = nav.routes[nav.index];
  const stack = (['Auth', 'Home'].includes(routes[0].routeName) && routes[0].routes) || routes;
  const names = stack.map((route) =>
    route.routes ? `${route.routeName}[${route.routes[route.index ?? 0].routeName}]` : route.routeName,
  );
  return `${routeName}${isDrawerOpen ? '+menu' : ''}: ${names.join(' > ')}`;
};

const openHome = navigationActions.showHomeScreen();
const onRowSelect = () => {};
const openParty = navigationActions.showPartySearchScreen({ onRowSelect });
const openVoucher = navigationActions.showPurchaseVoucherSummary({ mode: 'CREATE', voucherType: 'SALES' });
const openReceipt = navigationActions.showReceiptVoucherSummary({ mode: 'CREATE', voucherType: 'RECEIPT' });
const openParticular = navigationActions.showParticularsScreen({
  particularActionType: 'ADD',
  paymentsMethod: 'onAccount',
  index: 0,
  voucherType: 'RECEIPT',
});
const openBank = navigationActions.showAddbankDetailScreen();
const searchItems = (mode?: 'CREATE_VARIANT') => navigationActions.showInventoryItemsSearch({ mode });
const createItem = navigationActions.showItemCreationScreen({ mode: 'CREATE' });
const listCompanies = navigationActions.showCompaniesListScreen();
const register = navigationActions.showNewCompanyRegisterScreen();
const openTab = { type: 'NAVIGATE', payload: { routeName: 'ReportsTabScreen' } };
const goBackFrom =
  (routeName: string, count?: number): Step =>
  (idOf) => ({ type: 'GO_BACK', payload: { id: idOf(routeName), count } });
const returnTo =
  (routeName: string): Step =>
  (idOf) => ({ type: 'RETURN_TO', payload: { id: idOf(routeName) } });
const openMenu = { type: 'OPEN_DRAWER' };

describe('where an action leads', () => {
  const home = 'Home: HomeTabs[ItemsTabScreen]';
  const replaceParty: Step = (idOf) => ({
    type: 'REPLACE_ROUTE',
    payload: { id: idOf('PartySearchScreen'), routeName: 'PartiesListScreen' },
  });
  it.each<[string, string, Step[]]>([
    ['the start of the app', 'SignIn: Splash', []],
    ['home from the sign-in side', home, [openHome]],
    ['home once more', home, [openHome, openHome]],
    ['a keyed screen again', `${home} > PartySearchScreen`, [openHome, openParty, openBank, openParty]],
    [
      'a pushed screen again',
      `${home} > PurchaseVoucherSummary > PurchaseVoucherSummary`,
      [openHome, openVoucher, openVoucher],
    ],
    ['home by popping', home, [openHome, openParty, openVoucher, navigationActions.showHomeScreen(true)]],
    ['another tab', 'Home: HomeTabs[ReportsTabScreen]', [openHome, openTab]],
    ['a tab under another screen', 'Home: HomeTabs[ReportsTabScreen]', [openHome, openParty, openTab]],
    ['a route of both sides, from the sign-in side', 'SignIn: Splash > CompanyListScreen', [listCompanies]],
    ['a route of both sides, from home', `${home} > CompanyListScreen`, [openHome, listCompanies]],
    ['a sign-in route, from home', 'SignIn: Splash > NewCompanyRegisterScreen', [openHome, openParty, register]],
    ['home after a sign-in route', home, [openHome, openParty, register, openHome]],
    [
      'the choice of another company, from home',
      'SignIn: CompanyListScreen',
      [openHome, openParty, navigationActions.showCompaniesListScreen({ fromHome: true })],
    ],
    ['back', home, [openHome, openParty, goBackFrom('PartySearchScreen')]],
    ['back from a covered screen', home, [openHome, openParty, openVoucher, goBackFrom('PartySearchScreen')]],
    ['back by two', home, [openHome, openParty, openBank, goBackFrom('AddbankAccountDetails', 2)]],
    ['back by more screens than are open', home, [openHome, openParty, goBackFrom('PartySearchScreen', 9)]],
    [
      'back from a screen that has closed',
      `${home} > AddbankAccountDetails`,
      [openHome, openBank, openParty, goBackFrom('PartySearchScreen'), goBackFrom('PartySearchScreen')],
    ],
    [
      'back from a screen that has been opened again since',
      `${home} > AddbankAccountDetails`,
      [openHome, openBank, goBackFrom('AddbankAccountDetails'), openBank, goBackFrom('AddbankAccountDetails')],
    ],
    [
      'a return to a covered screen',
      `${home} > PartySearchScreen`,
      [openHome, openParty, openVoucher, openBank, returnTo('PartySearchScreen')],
    ],
    ['a return to a covered tab', home, [openHome, openParty, openVoucher, returnTo('ItemsTabScreen')]],
    ['back from the lowest screen', 'SignIn: Splash', [goBackFrom('Splash')]],
    ['a replacement', `${home} > PartiesListScreen`, [openHome, openParty, replaceParty]],
    [
      'a voucher over another one, whose own screens stay beneath it',
      `${home} > ReceiptVoucherSummary > ParticularsScreen > ReceiptVoucherSummary > ParticularsScreen`,
      [openHome, openReceipt, openParticular, openReceipt, openParticular],
    ],
    [
      'an item search from a voucher that was opened from the same search',
      `${home} > InventoryItemSearch > PurchaseVoucherSummary > InventoryItemSearch`,
      [openHome, searchItems(), openVoucher, searchItems()],
    ],
    [
      'an item search from a form that was opened from another item search',
      `${home} > InventoryItemSearch > ItemCreationScreen > InventoryItemSearch`,
      [openHome, searchItems(), createItem, searchItems('CREATE_VARIANT')],
    ],
    ['the menu', 'Home+menu: HomeTabs[ItemsTabScreen]', [openHome, openMenu]],
    ['a screen from the menu', `${home} > AddbankAccountDetails`, [openHome, openMenu, openBank]],
    [
      'an open screen, chosen again from the menu',
      `${home} > AddbankAccountDetails`,
      [openHome, openBank, openMenu, openBank],
    ],
  ])('%s: %s', (_what, expected, actions) => {
    expect(sketch(after(...actions))).toBe(expected);
  });

  it.each<[string, Action]>([
    ['an action of another slice', { type: 'PARTIES_LIST_SUCCESS', payload: 'a text' }],
    ['a navigation action that opens no screen', { type: 'SHOW_EDIT_BANK_DETAIL_SCREEN', payload: {} }],
    ['an unknown route', { type: 'NAVIGATE', payload: { routeName: 'Nowhere' } }],
    ['opening the visible keyed screen again without parameters', listCompanies],
  ])('%s returns the same state object', (_what, action) => {
    const state = after(listCompanies);
    expect(navigationReducer(state, action)).toBe(state);
  });

  it('has a separate home in the party app, without the routes of the main app', () => {
    const root = rootOf(false);
    const open = (state: NavigationState, routeName: string) =>
      reduceNavigation(root, state, { type: 'NAVIGATE', payload: { routeName, key: routeName } });
    const home = open(initialState(root), 'PartyAppPartiesListScreen');
    expect(sketch(home)).toBe('Home: PartyAppPartiesListScreen');
    expect(open(home, 'PartySearchScreen')).toBe(home);
    expect(reduceNavigation(root, home, { type: 'OPEN_DRAWER' })).toBe(home);
  });
});

describe('the parameters of the opened screen', () => {
  const company = { id: 'c1' };
  const shirt = { id: 'i1' };
  const sale = { voucherType: 'SALES' } as const;
  it.each<[string, unknown, Action]>([
    ['a company', { data: company }, navigationActions.navigateToCompanyDetails(company)],
    ['an item', { selectedItem: shirt }, navigationActions.showEditVoucherSpecificItemsDetails({ item: shirt })],
    ['lines of a voucher', { branch: {} }, navigationActions.showVouchersItemsSummary({ voucherType: 'SALES' })],
    ['notes', { notes: 'n' }, navigationActions.showAddInternalNotesScreen({ internalNotes: 'n' })],
    ['a share', { businessId: 'p1' }, navigationActions.showVoucherShareScreen({ partyId: 'p1' })],
    ['other charges', { isAfterTax: true }, navigationActions.showApplyOtherChargesScreen({ afterTax: true })],
    [
      'a party search',
      { mode: 'single', partyList: [] },
      navigationActions.showPartySearchScreen({ onRowSelect, mode: '' }),
    ],
    ['an unset supplier', { supplierData: { supplierInvoiceNo: '' } }, navigationActions.showAddVoucherDetails(sale)],
    [
      'a supplier of null',
      { supplierData: null },
      navigationActions.showAddVoucherDetails({ ...sale, supplierData: null }),
    ],
    ['a login', { title: 'Asha' }, { type: 'SHOW_COMPANY_PASSWORD_ENTRY', payload: { companyName: 'Asha' } }],
  ])('are filled in for %s', (_what, expected, action) => {
    expect(shownRoute(after(openHome, action)).params).toMatchObject(expected as object);
  });

  it('clears a parameter that the new request names without a value, and keeps one that it does not name', () => {
    const own: Step = (idOf) => ({
      type: 'SET_ROUTE_PARAMS',
      payload: { id: idOf('InventoryItemSearch'), params: { title: 'mine' } },
    });
    const first = navigationActions.showInventoryItemsSearch({ voucherType: 'SALES', itemGroupId: 'g1' });
    const second = navigationActions.showInventoryItemsSearch({ voucherType: 'PURCHASE' });
    const { params } = shownRoute(after(openHome, first, own, second));
    expect(params).toMatchObject({ voucherType: 'PURCHASE', itemGroupId: undefined, title: 'mine' });
  });
});
