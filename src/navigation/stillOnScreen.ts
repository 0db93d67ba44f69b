import type { AppState } from '@/services/state';
import { shownRoute } from './shownRoute';

/**
 * Remembers the screen that the user sees; the returned question is answered with false once another one has come up.
 * Whoever has gone elsewhere while a request ran must not be carried off by its late reply.
 */
export const stillOnScreen = (getState: () => AppState): (() => boolean) => {
  const { id } = shownRoute(getState().nav);
  return () => shownRoute(getState().nav).id === id;
};
