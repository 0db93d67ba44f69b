import { type ReactNode, useState } from 'react';

/**
 * Mounts a screen when the user first sees it, and keeps it mounted while it is covered. A screen that nobody has seen
 * yet must not start: the splash screen below the registration form would navigate away from the form.
 */
export const MountWhenFirstShown = ({ isShown, children }: { isShown: boolean; children: ReactNode }) => {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  return wasShown || isShown ? children : null;
};
