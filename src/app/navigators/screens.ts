import type { ComponentType } from 'react';
import { Splash } from '@/auth/screens/Splash';
import type { Navigation, ScreenOptions } from '../navigation/types';
import { type OnDemand, onDemand } from './onDemand';

export type ScreenComponent = ComponentType<{ navigation: Navigation }> & {
  navigationOptions?: ScreenOptions | ((screen: { navigation: Navigation }) => ScreenOptions);
};

const placeholder = onDemand<ScreenComponent>(async () => (await import('./PlaceholderScreen')).PlaceholderScreen);

/** Where a start can lead: these are fetched while the title is up, not when it has gone. */
const AFTER_TITLE = ['TnCScreen', 'SignInScreen', 'CompanyListScreen', 'ItemsTabScreen'];

/** Which screen stands at which route. Each is loaded when it is first needed. */
const screens: Record<string, OnDemand<ScreenComponent>> = {
  // Sign-in and company
  Splash: onDemand(async () => {
    AFTER_TITLE.forEach((routeName) => screenOf(routeName).now());
    return Splash;
  }),
  TnCScreen: onDemand(async () => (await import('@/auth/screens/TnCScreen')).TnCScreen),
  OnBoardingScreen: onDemand(async () => (await import('@/auth/screens/OnBoardingScreen')).OnBoardingScreen),
  SignInScreen: onDemand(async () => (await import('@/auth/screens/SignInScreen')).SignInScreen),
  VerifyScreen: onDemand(async () => (await import('@/auth/screens/VerifyScreen')).VerifyScreen),
  UserProfileScreen: onDemand(async () => (await import('@/auth/screens/UserProfileScreen')).UserProfileScreen),
  CompanyListScreen: onDemand(async () => (await import('@/company/screens/CompanyListScreen')).CompanyListScreen),
  CompanyPasswordEntry: onDemand(
    async () => (await import('@/company/screens/CompanyPasswordEntry')).CompanyPasswordEntry,
  ),
  CompanyNewPassword: onDemand(async () => (await import('@/company/screens/CompanyNewPassword')).CompanyNewPassword),

  // Home
  ItemsTabScreen: onDemand(async () => (await import('@/items/screens/ItemsTabScreen')).ItemsTabScreen),
  PartiesTabScreen: onDemand(async () => (await import('@/parties/screens/PartiesTabScreen')).PartiesTabScreen),
  VoucherTabScreen: onDemand(async () => (await import('@/vouchers/screens/VoucherTabScreen')).VoucherTabScreen),
  ReportsTabScreen: onDemand(async () => (await import('@/reports/screens/ReportsTabScreen')).ReportsTabScreen),
};

export const screenOf = (routeName: string): OnDemand<ScreenComponent> => screens[routeName] ?? placeholder;
