import { registerRootComponent } from 'expo';
import type { ComponentType } from 'react';

/** In a browser nobody asks for the interface by name: it starts at once. */
export const startApp = (_name: string, App: ComponentType): void => registerRootComponent(App);
