import { useEffect, useLayoutEffect, useState } from 'react';
import { createEndWatch } from './endWatch';

/** What the list of rows reports its measures to, so that `onEndReached` hears of their end: `endWatch.ts` says when. */
export const useEndReached = (rows: readonly unknown[], threshold: number, onEndReached?: () => void) => {
  const [watch] = useState(createEndWatch);
  useLayoutEffect(() => watch.update(rows, threshold, onEndReached));
  useEffect(() => watch.stop, [watch]);
  return watch.onRoomChange;
};
