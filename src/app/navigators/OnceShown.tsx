import { type ReactNode, useState } from 'react';

/**
 * A screen starts when the user first sees it and then stays, covered or not. One that was only ever covered must
 * not start: the splash screen under the registration form would route away from it.
 */
export const OnceShown = ({ isShown, children }: { isShown: boolean; children: ReactNode }) => {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  return wasShown || isShown ? children : null;
};
