import { type RefObject, useEffect, useEffectEvent, useLayoutEffect } from 'react';
import type { View } from 'react-native';
import { overlayOpened } from '@/navigation/back';
import { trapFocus } from '@/platform/trapFocus';
import { blockTaps } from '@/platform/blockTaps';

interface Options {
  /**
   * If another screen can cover the overlay, pass the value of `ScreenShown`. The back key then closes the overlay only
   * while it is in view.
   */
  isInView?: () => boolean;
  /** Duration of the opening animation in milliseconds. Taps are ignored until it has ended. */
  opensWithin?: number;
  /** Keeps a browser's focus inside this view. Not needed for an overlay with a window of its own. */
  panel?: RefObject<View | null>;
}

/** While an overlay is open, the back key closes it instead of the screen. */
export const useOverlay = (
  isOpen: boolean,
  close: () => void,
  { isInView = () => true, opensWithin, panel }: Options = {},
) => {
  const onBack = useEffectEvent(close);
  const answersBack = useEffectEvent(isInView);
  useEffect(
    () =>
      isOpen
        ? overlayOpened(
            () => onBack(),
            () => answersBack(),
          )
        : undefined,
    [isOpen],
  );
  useEffect(() => (isOpen && panel ? trapFocus(panel.current, () => onBack()) : undefined), [isOpen, panel]);
  useLayoutEffect(() => {
    if (!isOpen) return;
    blockTaps(opensWithin);
    return () => blockTaps();
  }, [isOpen, opensWithin]);
};
