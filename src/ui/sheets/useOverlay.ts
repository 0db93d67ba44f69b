import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { overlayOpened } from '@/navigation/back';
import { holdTaps } from '@/platform/holdTaps';

interface Options {
  /** For what lies in a screen and is covered with it: `ScreenShown`. */
  isInView?: () => boolean;
  /** How long it moves until it stands open. */
  opensWithin?: number;
}

/** While something lies over the screen, the back key closes it instead of the screen. */
export const useOverlay = (
  isOpen: boolean,
  close: () => void,
  { isInView = () => true, opensWithin }: Options = {},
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
  useLayoutEffect(() => {
    if (!isOpen) return;
    holdTaps(opensWithin);
    return () => holdTaps();
  }, [isOpen, opensWithin]);
};
