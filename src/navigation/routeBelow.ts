import type { NavigationState, Route } from './types';

/** The name of the screen that comes up when the screen with this id closes. */
export const routeBelow = ({ routes }: Pick<NavigationState, 'routes'>, id: string): string | undefined => {
  const position = routes.findIndex((route) => route.id === id);
  if (position >= 0) return routes[position - 1]?.routeName;
  for (const { routes: inner } of routes as Route[]) {
    const below = inner && routeBelow({ routes: inner }, id);
    if (below) return below;
  }
  return undefined;
};
