import { useEffect, useLayoutEffect, useState } from 'react';
import { createEndWatch } from './endWatch';

/**
 * Returns the callback to which the list reports its size and scroll position. `endWatch.ts` decides when to call
 * `onEndReached`.
 */
export const useEndReached = (rows: readonly unknown[], threshold: number, onEndReached?: () => void) => {
  const [watch] = useState(createEndWatch);
  useLayoutEffect(() => watch.update(rows, threshold, onEndReached));
  useEffect(() => watch.stop, [watch]);
  return watch.onScrollMetrics;
};
