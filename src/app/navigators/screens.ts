import type { ComponentType } from 'react';
import type { Navigation, ScreenOptions } from '../navigation/types';

export type ScreenComponent = ComponentType<{ navigation: Navigation }> & {
  navigationOptions?: ScreenOptions | ((screen: { navigation: Navigation }) => ScreenOptions);
};

const placeholder = () => import('./PlaceholderScreen').then((module) => module.PlaceholderScreen);

/** Which screen stands at which route. Each is loaded when it is first needed. */
const loaders: Record<string, () => Promise<ScreenComponent>> = {
  // Sign-in and company
  Splash: () => import('@/auth/screens/Splash').then((module) => module.Splash),
  TnCScreen: () => import('@/auth/screens/TnCScreen').then((module) => module.TnCScreen),
  OnBoardingScreen: () => import('@/auth/screens/OnBoardingScreen').then((module) => module.OnBoardingScreen),
  SignInScreen: () => import('@/auth/screens/SignInScreen').then((module) => module.SignInScreen),
  VerifyScreen: () => import('@/auth/screens/VerifyScreen').then((module) => module.VerifyScreen),
  UserProfileScreen: () => import('@/auth/screens/UserProfileScreen').then((module) => module.UserProfileScreen),
  CompanyListScreen: () => import('@/company/screens/CompanyListScreen').then((module) => module.CompanyListScreen),
  CompanyPasswordEntry: () =>
    import('@/company/screens/CompanyPasswordEntry').then((module) => module.CompanyPasswordEntry),
  CompanyNewPassword: () => import('@/company/screens/CompanyNewPassword').then((module) => module.CompanyNewPassword),

  // Home
  ItemsTabScreen: () => import('@/items/screens/ItemsTabScreen').then((module) => module.ItemsTabScreen),
  PartiesTabScreen: () => import('@/parties/screens/PartiesTabScreen').then((module) => module.PartiesTabScreen),
  VoucherTabScreen: () => import('@/vouchers/screens/VoucherTabScreen').then((module) => module.VoucherTabScreen),
  ReportsTabScreen: () => import('@/reports/screens/ReportsTabScreen').then((module) => module.ReportsTabScreen),
};

export const loadScreen = (routeName: string): Promise<ScreenComponent> => (loaders[routeName] ?? placeholder)();
