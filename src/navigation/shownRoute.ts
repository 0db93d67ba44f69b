import type { NavigationState, Route } from './types';

/** The screen that the user sees: the shown route of the innermost navigator. */
export const shownRoute = ({ routes, index }: NavigationState): Route => {
  const route = routes[index];
  return route.routes ? shownRoute({ routes: route.routes, index: route.index ?? 0 }) : route;
};
