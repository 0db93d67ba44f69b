import { isEqualWith } from 'es-toolkit';
import { ActionTypes } from '@/services/ActionTypes';
import type { Action, AppState } from '@/services/state';
import { shownRoute } from './shownRoute';

const AGAIN_WITHIN_MS = 1000;

const openings = new Set<unknown>(Object.values(ActionTypes.navigation));

/** Callbacks are made anew for each request. */
const isSame = (one: Action, other: Action): boolean =>
  isEqualWith(one, other, (a, b) => (typeof a === 'function' && typeof b === 'function') || undefined);

/**
 * Two quick taps on a row that first loads something ask for its screen twice, long after the taps. The second request
 * is dropped while the screen that the first one opened has only just come up.
 */
export const openingOnce =
  ({ getState }: { getState: () => AppState }) =>
  (next: (action: unknown) => unknown) => {
    let last: { action: Action; screenId: string; time: number } | undefined;
    const shownId = () => shownRoute(getState().nav).id;
    return (action: unknown): unknown => {
      if (typeof action === 'function' || !openings.has((action as Action).type)) return next(action);
      const opening = action as Action;
      const isRecent = last?.screenId === shownId() && Date.now() - last.time < AGAIN_WITHIN_MS;
      if (last && isRecent && isSame(last.action, opening)) return action;

      const result = next(action);
      last = { action: opening, screenId: shownId(), time: Date.now() };
      return result;
    };
  };
