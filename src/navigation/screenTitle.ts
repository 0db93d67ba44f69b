import { createContext } from 'react';
import type { Route } from './types';

/** By this id the title in a screen's header names the whole screen for screen readers. */
export const ScreenTitleId = createContext<string | undefined>(undefined);

/** Of the tabs, the one that is shown gives the name. */
export const titleIdOf = ({ id, routes, index = 0 }: Route): string =>
  routes ? titleIdOf(routes[index]) : `title-${id}`;
