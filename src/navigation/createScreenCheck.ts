import type { AppState } from '@/services/state';
import { shownRoute } from './shownRoute';

/**
 * Remembers the screen that the user sees. The returned function tells whether it is still shown: if the user has moved
 * on while a request was running, its late reply must not open another screen.
 */
export const createScreenCheck = (getState: () => AppState): (() => boolean) => {
  const { id } = shownRoute(getState().nav);
  return () => shownRoute(getState().nav).id === id;
};
