import { type RefObject, useEffect, useEffectEvent, useLayoutEffect } from 'react';
import type { View } from 'react-native';
import { overlayOpened } from '@/navigation/back';
import { holdFocus } from '@/platform/holdFocus';
import { holdTaps } from '@/platform/holdTaps';

interface Options {
  /** For what lies in a screen and is covered with it: `ScreenShown`. */
  isInView?: () => boolean;
  /** How long it moves until it stands open. */
  opensWithin?: number;
  /** Holds the focus of a browser while it is open. A window of its own does so by itself. */
  panel?: RefObject<View | null>;
}

/** While something lies over the screen, the back key closes it instead of the screen. */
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
  useEffect(() => (isOpen && panel ? holdFocus(panel.current, () => onBack()) : undefined), [isOpen, panel]);
  useLayoutEffect(() => {
    if (!isOpen) return;
    holdTaps(opensWithin);
    return () => holdTaps();
  }, [isOpen, opensWithin]);
};
