import { registerRootComponent } from 'expo';
import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

/** The native shell starts the interface by this name. */
export const startApp = (name: string, App: ComponentType): void => {
  AppRegistry.registerComponent(name, () => App);
  registerRootComponent(App);
};
