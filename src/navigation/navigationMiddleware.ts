import type { Action, AppState } from '@/services/state';
import { shownRoute } from './shownRoute';
import type { FocusEvent, FocusEventName } from './types';

interface Subscription {
  screenId: string;
  event: FocusEventName;
  listener: (event: FocusEvent) => void;
}

const subscriptions = new Set<Subscription>();
let waiting: (() => void)[] = [];

/**
 * The first middleware of the store: notes after each action which screen has appeared and which has been covered.
 * `notifyFocusListeners` calls their listeners, once the screens have been rendered with the new state.
 */
export const navigationMiddleware =
  ({ getState }: { getState: () => AppState }) =>
  (next: (action: unknown) => unknown) =>
  (action: unknown): unknown => {
    // A task does not change the state itself. The actions that it dispatches pass through here on their own.
    if (typeof action === 'function') return next(action);
    const before = getState().nav;
    const result = next(action);
    const after = getState().nav;
    if (after === before) return result;

    const [left, shown] = [shownRoute(before).id, shownRoute(after).id];
    if (left === shown) return result;
    for (const subscription of subscriptions) {
      const { screenId, event, listener } = subscription;
      if (screenId === (event === 'willBlur' ? left : shown)) {
        waiting.push(() => subscriptions.has(subscription) && listener({ action: action as Action }));
      }
    }
    return result;
  };

/** Called when the screens have been rendered after a navigation. */
export const notifyFocusListeners = (): void => {
  const events = waiting;
  waiting = [];
  events.forEach((tell) => tell());
};

export const listenToFocus = (
  screenId: string,
  event: FocusEventName,
  listener: (event: FocusEvent) => void,
): { remove: () => void } => {
  const subscription = { screenId, event, listener };
  subscriptions.add(subscription);
  return { remove: () => subscriptions.delete(subscription) };
};
