import { type ReactNode, useState } from 'react';

/**
 * Mounts a screen when the user first sees it, and keeps it from then on, even while it is covered. A screen that has
 * only been covered must not start: the splash screen under the registration form would navigate away from that.
 */
export const MountWhenFirstShown = ({ isShown, children }: { isShown: boolean; children: ReactNode }) => {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  return wasShown || isShown ? children : null;
};
