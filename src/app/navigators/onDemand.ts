import { useSyncExternalStore } from 'react';
import { reloadIfOutdated } from '@/platform/reloadIfOutdated';

/** A part of the app whose code is loaded when it is first needed. */
export interface OnDemand<Part> {
  watch: (onChange: () => void) => () => void;
  now: () => Part | 'loading' | 'failed';
  /** Loads the part, unless it is loading or loaded already. Resolves once it has loaded or failed. */
  fetch: () => Promise<void>;
}

export const onDemand = <Part extends object>(load: () => Promise<Part>): OnDemand<Part> => {
  const watchers = new Set<() => void>();
  let part: Part | 'loading' | 'failed' | undefined;
  let pendingLoad: Promise<void> | undefined;
  const setPart = (next: typeof part) => {
    part = next;
    watchers.forEach((watcher) => watcher());
  };
  const fetch = () => {
    if (pendingLoad) return pendingLoad;
    setPart('loading');
    pendingLoad = load().then(setPart, (failure) => {
      console.error('A part of the app was not loaded', failure);
      pendingLoad = undefined;
      // A part that failed to preload is loaded again when somebody wants to see it.
      setPart(watchers.size ? 'failed' : undefined);
      if (watchers.size) void reloadIfOutdated();
    });
    return pendingLoad;
  };
  return {
    watch: (onChange) => {
      watchers.add(onChange);
      return () => watchers.delete(onChange);
    },
    now: () => {
      if (!part) void fetch();
      return part ?? 'loading';
    },
    fetch,
  };
};

/** Long enough for the first screen to be drawn, and short compared with the time that the user spends on it. */
const AFTER_THE_START_MS = 500;

/** Loads a part soon after the start, so that no tap has to wait for the network. */
export const preload = <Part>(part: OnDemand<Part>): OnDemand<Part> => {
  setTimeout(part.now, AFTER_THE_START_MS);
  return part;
};

/** Wraps a part whose code is loaded with the app itself. */
export const alreadyLoaded = <Part>(part: Part): OnDemand<Part> => ({
  watch: () => () => {},
  now: () => part,
  fetch: async () => {},
});

export const useOnDemand = <Part>({ watch, now }: OnDemand<Part>) => useSyncExternalStore(watch, now);
