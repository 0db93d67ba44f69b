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
    part = 'loading';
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

export const useOnDemand = <Part>({ watch, now }: OnDemand<Part>) => useSyncExternalStore(watch, now);
