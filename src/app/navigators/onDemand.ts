import { useSyncExternalStore } from 'react';

/** A part of the app that is loaded when it is first asked for. */
export interface OnDemand<Part> {
  watch: (onChange: () => void) => () => void;
  now: () => Part | 'loading' | 'failed';
  fetch: () => void;
}

export const onDemand = <Part extends object>(load: () => Promise<Part>): OnDemand<Part> => {
  const watchers = new Set<() => void>();
  let part: Part | 'loading' | 'failed' | undefined;
  const become = (next: typeof part) => {
    part = next;
    watchers.forEach((watcher) => watcher());
  };
  const fetch = () => {
    become('loading');
    load().then(become, (failure) => {
      console.error('A part of the app was not loaded', failure);
      // What was fetched ahead of its time is fetched again when somebody wants to see it.
      become(watchers.size ? 'failed' : undefined);
    });
  };
  return {
    watch: (onChange) => {
      watchers.add(onChange);
      return () => watchers.delete(onChange);
    },
    now: () => {
      if (!part) fetch();
      return part ?? 'loading';
    },
    fetch,
  };
};

/** Long enough for the first screen to be drawn, short beside the time for which it stands. */
const AFTER_THE_START_MS = 500;

/** Fetched soon after the start, so that no tap has to wait for a network. */
export const ahead = <Part>(part: OnDemand<Part>): OnDemand<Part> => {
  setTimeout(part.now, AFTER_THE_START_MS);
  return part;
};

/** Came with the start itself. */
export const atHand = <Part>(part: Part): OnDemand<Part> => ({
  watch: () => () => {},
  now: () => part,
  fetch: () => {},
});

export const useOnDemand = <Part>({ watch, now }: OnDemand<Part>) => useSyncExternalStore(watch, now);
