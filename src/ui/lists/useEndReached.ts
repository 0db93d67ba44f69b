import { useEffect, useLayoutEffect, useState } from 'react';
import { createEndWatch } from './endWatch';

/** The properties with which the platform's list reports the end of its rows, as `endWatch.ts` says. */
export const useEndReached = (rows: readonly unknown[], threshold: number, onEndReached?: () => void) => {
  const [watch] = useState(createEndWatch);
  useLayoutEffect(() => watch.update(rows, threshold, onEndReached));
  useEffect(() => watch.stop, [watch]);
  return { ...watch.listeners, onEndReachedThreshold: threshold };
};
