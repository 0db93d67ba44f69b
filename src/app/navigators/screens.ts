import type { ComponentType } from 'react';
import type { Navigation, ScreenOptions } from '../navigation/types';

export type ScreenComponent = ComponentType<{ navigation: Navigation }> & {
  navigationOptions?: ScreenOptions | ((screen: { navigation: Navigation }) => ScreenOptions);
};

const placeholder = () => import('./PlaceholderScreen').then((module) => module.PlaceholderScreen);

/** Which screen stands at which route. Each is loaded when it is first needed. */
const loaders: Record<string, () => Promise<ScreenComponent>> = {
  ItemsTabScreen: () => import('@/items/screens/ItemsTabScreen').then((module) => module.ItemsTabScreen),
  PartiesTabScreen: () => import('@/parties/screens/PartiesTabScreen').then((module) => module.PartiesTabScreen),
  VoucherTabScreen: () => import('@/vouchers/screens/VoucherTabScreen').then((module) => module.VoucherTabScreen),
  ReportsTabScreen: () => import('@/reports/screens/ReportsTabScreen').then((module) => module.ReportsTabScreen),
};

export const loadScreen = (routeName: string): Promise<ScreenComponent> => (loaders[routeName] ?? placeholder)();
