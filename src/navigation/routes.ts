import { omit, pick } from 'es-toolkit';
import { isMainApp } from '@/resources/environment';
import {
  companyScreens,
  itemScreens,
  partyAppScreens,
  partyScreens,
  reportScreens,
  sharedScreens,
  sharingScreens,
  signInScreens,
  singleScreens,
  TAB_ROUTES,
  unopenedScreens,
  voucherScreens,
} from './screenList';
import type { Navigator } from './types';

/** Routes for the screens in these lists, in the same order. */
const at = (...screens: object[]): Navigator['routes'] =>
  Object.fromEntries(screens.flatMap(Object.keys).map((name) => [name, null]));

const tabs: Navigator = { kind: 'tabs', routes: Object.fromEntries(TAB_ROUTES.map((name) => [name, null])) };

const signInStack: Navigator = {
  kind: 'stack',
  routes: at(signInScreens, sharedScreens, pick(unopenedScreens, ['RegisterCompanyBankDetails'])),
};

const mainStack: Navigator = {
  kind: 'stack',
  routes: {
    HomeTabs: tabs,
    ...at(sharedScreens, companyScreens, partyScreens, itemScreens, voucherScreens, reportScreens, sharingScreens),
    ...at(singleScreens, pick(partyAppScreens, ['PartiesAccountDetailScreen', 'TimeFilterScreen'])),
    ...at(omit(unopenedScreens, ['RegisterCompanyBankDetails'])),
  },
};

/** The party app, in which customers and suppliers see the vouchers that were shared with them. */
const partyAppStack: Navigator = {
  kind: 'stack',
  routes: at(
    partyAppScreens,
    pick(voucherScreens, [
      'ReceiptVoucherSummary',
      'CreditNoteVoucherSummary',
      'PurchaseVoucherSummary',
      'JournalVoucherSummary',
      'ItemsSummaryScreen',
      'TaxAnalysisScreen',
    ]),
  ),
};

export const rootOf = (mainApp: boolean): Navigator => ({
  kind: 'switch',
  routes: {
    SignIn: { kind: 'drawer', routes: { Auth: signInStack } },
    Home: mainApp ? { kind: 'drawer', routes: { Home: mainStack } } : partyAppStack,
  },
});

export const rootNavigator = rootOf(isMainApp());
