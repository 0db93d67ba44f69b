import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * The platform's list reports its end again whenever its content is measured anew, and before there are rows.
 * This passes on one report for each state of the rows; scrolling away from the end and back gives another one.
 */
export const useEndReached = (rows: readonly unknown[], threshold: number, onEndReached?: () => void) => {
  const reportedRows = useRef<readonly unknown[]>(undefined);
  return {
    onEndReachedThreshold: threshold,
    onEndReached: () => {
      if (rows.length === 0 || reportedRows.current === rows) return;
      reportedRows.current = rows;
      onEndReached?.();
    },
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
      const distance = contentSize.height - contentOffset.y - layoutMeasurement.height;
      if (distance > threshold * layoutMeasurement.height) reportedRows.current = undefined;
    },
  };
};
