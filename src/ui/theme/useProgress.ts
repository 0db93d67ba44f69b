import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { platformFeatures } from '@/platform/platformFeatures';

/** An animated value that runs to 1 when `isOn` becomes true, and back to 0 when it becomes false. */
export const useProgress = (
  isOn: boolean,
  useNativeDriver = platformFeatures.nativeAnimation,
  onArrival?: () => void,
) => {
  const [progress] = useState(() => new Animated.Value(isOn ? 1 : 0));
  const shown = useRef(isOn);

  useEffect(() => {
    if (shown.current === isOn) return;
    shown.current = isOn;
    Animated.timing(progress, { toValue: isOn ? 1 : 0, duration: 150, useNativeDriver }).start(
      ({ finished }) => finished && onArrival?.(),
    );
  }, [isOn, progress, useNativeDriver, onArrival]);

  return progress;
};
