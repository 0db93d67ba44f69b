import { createContext } from 'react';
import type { Route } from './types';

/** The id of the title in a screen's header. Screen readers use that title as the name of the whole screen. */
export const ScreenTitleId = createContext<string | undefined>(undefined);

/** A screen with tabs has the title of the selected tab. */
export const titleIdOf = ({ id, routes, index = 0 }: Route): string =>
  routes ? titleIdOf(routes[index]) : `title-${id}`;
