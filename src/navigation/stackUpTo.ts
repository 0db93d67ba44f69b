import type { Route } from './types';

/** The screens of a stack from its lowest one to the one with this id. */
export const stackUpTo = (routes: Route[], id: string): Route[] => {
  const position = routes.findIndex((route) => route.id === id);
  return position < 0
    ? routes.flatMap(({ routes: inner = [] }) => stackUpTo(inner, id))
    : routes.slice(0, position + 1);
};
