import { stackUpTo } from './stackUpTo';
import type { NavigationState } from './types';

/** The name of the screen that comes up when the screen with this id closes. */
export const routeBelow = ({ routes }: NavigationState, id: string): string | undefined =>
  stackUpTo(routes, id).at(-2)?.routeName;
