import { mapValues } from 'es-toolkit';
import type { ComponentType } from 'react';
import { Splash } from '@/auth/screens/Splash';
import {
  itemScreens,
  partyAppScreens,
  partyScreens,
  reportScreens,
  type ScreenName,
  sharingScreens,
  unopenedScreens,
  voucherScreens,
} from '@/navigation/screenList';
import type { Navigation, ScreenOptions } from '@/navigation/types';
import { alreadyLoaded, type OnDemand, onDemand, preload } from './onDemand';

export type ScreenComponent = ComponentType<{ navigation: Navigation }> & {
  navigationOptions?: ScreenOptions | ((screen: { navigation: Navigation }) => ScreenOptions);
};

const partiesList = onDemand<ScreenComponent>(
  async () => (await import('@/parties/screens/PartiesListScreen')).PartiesListScreen,
);

/**
 * The screens of one domain. They load together when one of them is first needed. If each loaded separately, the code
 * that they share would be loaded at the start of the app, by every user.
 */
const loadTogether = <Name extends string>(
  list: Record<Name, unknown>,
  load: () => Promise<Record<Name, ScreenComponent>>,
): Record<Name, OnDemand<ScreenComponent>> => {
  const domain = onDemand(load);
  const one = (name: Name): OnDemand<ScreenComponent> => ({
    ...domain,
    now: () => {
      const screens = domain.now();
      return typeof screens === 'string' ? screens : screens[name];
    },
  });
  return mapValues(list, (_, name) => one(name));
};

/** The screen of each route. Screens on which the app may start are loaded while the splash screen is visible. */
const screens: Record<ScreenName, OnDemand<ScreenComponent>> = {
  // Sign-in and company
  Splash: alreadyLoaded(Splash),
  TnCScreen: preload(onDemand(async () => (await import('@/auth/screens/TnCScreen')).TnCScreen)),
  OnBoardingScreen: onDemand(async () => (await import('@/auth/screens/OnBoardingScreen')).OnBoardingScreen),
  SignInScreen: preload(onDemand(async () => (await import('@/auth/screens/SignInScreen')).SignInScreen)),
  VerifyScreen: onDemand(async () => (await import('@/auth/screens/VerifyScreen')).VerifyScreen),
  AddAccountScreen: onDemand(async () => (await import('@/company/screens/AddAccountScreen')).AddAccountScreen),
  UserProfileScreen: onDemand(async () => (await import('@/auth/screens/UserProfileScreen')).UserProfileScreen),
  CompanyListScreen: preload(
    onDemand(async () => (await import('@/company/screens/CompanyListScreen')).CompanyListScreen),
  ),
  CompanyPasswordEntry: onDemand(
    async () => (await import('@/company/screens/CompanyPasswordEntry')).CompanyPasswordEntry,
  ),
  CompanyNewPassword: onDemand(async () => (await import('@/company/screens/CompanyNewPassword')).CompanyNewPassword),
  NewCompanyRegisterScreen: onDemand(
    async () => (await import('@/company/screens/NewCompanyRegisterScreen')).NewCompanyRegisterScreen,
  ),
  RegisterCompanyPassword: onDemand(
    async () => (await import('@/company/screens/RegisterCompanyPassword')).RegisterCompanyPassword,
  ),
  RegisterSimilarCompanyList: onDemand(
    async () => (await import('@/company/screens/RegisterSimilarCompanyList')).RegisterSimilarCompanyList,
  ),
  ApprovalWaitingScreen: onDemand(
    async () => (await import('@/company/screens/ApprovalWaitingScreen')).ApprovalWaitingScreen,
  ),
  CompanyDetail: onDemand(async () => (await import('@/company/screens/CompanyDetail')).CompanyDetail),
  CompanyEdit: onDemand(async () => (await import('@/company/screens/CompanyEdit')).CompanyEdit),
  EditBranchDetails: onDemand(async () => (await import('@/company/screens/EditBranchDetails')).EditBranchDetails),
  FinancialYearScreen: onDemand(
    async () => (await import('@/company/screens/FinancialYearScreen')).FinancialYearScreen,
  ),
  AddbankAccountDetails: onDemand(
    async () => (await import('@/company/screens/AddbankAccountDetails')).AddbankAccountDetails,
  ),
  EditbankAccountDetails: onDemand(
    async () => (await import('@/company/screens/EditbankAccountDetails')).EditbankAccountDetails,
  ),
  BazrioScreen: onDemand(async () => (await import('@/company/screens/BazrioScreen')).BazrioScreen),
  ReferAndEarn: onDemand(async () => (await import('@/company/screens/ReferAndEarn')).ReferAndEarn),

  // Parties
  PartiesListScreen: partiesList,
  ...loadTogether(partyScreens, () => import('./partyScreens')),

  // Sharing
  ...loadTogether(sharingScreens, () => import('./sharingScreens')),

  // Items
  ...loadTogether(itemScreens, () => import('./itemScreens')),

  // Vouchers
  BarcodeScannerScreen: onDemand(
    async () => (await import('@/items/screens/BarcodeScannerScreen')).BarcodeScannerScreen,
  ),
  ...loadTogether(voucherScreens, () => import('./voucherScreens')),

  // Reports
  ...loadTogether(reportScreens, () => import('./reportScreens')),

  // The party app
  ...loadTogether(partyAppScreens, () => import('./partyAppScreens')),

  ...loadTogether(unopenedScreens, () => import('./unopenedScreens')),

  // Home
  ItemsTabScreen: preload(onDemand(async () => (await import('@/items/screens/ItemsTabScreen')).ItemsTabScreen)),
  PartiesTabScreen: partiesList,
  VoucherTabScreen: onDemand(async () => (await import('@/vouchers/screens/VoucherTabScreen')).VoucherTabScreen),
  ReportsTabScreen: onDemand(async () => (await import('@/reports/screens/ReportsTabScreen')).ReportsTabScreen),
};

export const screenOf = (routeName: string): OnDemand<ScreenComponent> => screens[routeName as ScreenName];
