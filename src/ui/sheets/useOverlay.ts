import { useEffect, useEffectEvent } from 'react';
import { overlayOpened } from '@/navigation/back';

/** While something lies over the screen, the back key closes it instead of the screen. */
export const useOverlay = (isOpen: boolean, close: () => void) => {
  const onBack = useEffectEvent(close);
  useEffect(() => (isOpen ? overlayOpened(() => onBack()) : undefined), [isOpen]);
};
