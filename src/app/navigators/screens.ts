import type { ComponentType } from 'react';
import type { Navigation, ScreenOptions } from '../navigation/types';

export type ScreenComponent = ComponentType<{ navigation: Navigation }> & {
  navigationOptions?: ScreenOptions | ((screen: { navigation: Navigation }) => ScreenOptions);
};

const placeholder = () => import('./PlaceholderScreen').then((module) => module.PlaceholderScreen);

/** Which screen stands at which route. Each is loaded when it is first needed. */
const loaders: Record<string, () => Promise<ScreenComponent>> = {};

export const loadScreen = (routeName: string): Promise<ScreenComponent> => (loaders[routeName] ?? placeholder)();
