import type { Action, AppState } from '@/services/state';
import { shownRoute } from './shownRoute';
import type { FocusEvent, FocusEventName, NavigationState } from './types';

/** What an action did to the navigation. */
interface Notice {
  action: Action;
  before: NavigationState;
  after: NavigationState;
}

const listeners = new Set<(notice: Notice) => void>();

/** The first stage of the store: after each action it tells the screens whether they were brought up or covered. */
export const navigationStage =
  ({ getState }: { getState: () => AppState }) =>
  (next: (action: unknown) => unknown) =>
  (action: unknown): unknown => {
    // A task changes nothing itself: the actions that it dispatches come by here on their own.
    if (typeof action === 'function') return next(action);
    const before = getState().nav;
    const result = next(action);
    const after = getState().nav;
    if (after !== before) [...listeners].forEach((listener) => listener({ action: action as Action, before, after }));
    return result;
  };

export const listenToFocus = (
  routeKey: string,
  event: FocusEventName,
  listener: (event: FocusEvent) => void,
): { remove: () => void } => {
  const onNotice = ({ action, before, after }: Notice) => {
    const wasShown = shownRoute(before).key === routeKey;
    const isShown = shownRoute(after).key === routeKey;
    if (wasShown !== isShown && isShown === (event !== 'willBlur')) listener({ action });
  };
  listeners.add(onNotice);
  return { remove: () => listeners.delete(onNotice) };
};
