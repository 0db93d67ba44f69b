import { createContext } from 'react';

/** Tells what stands in a screen whether the user sees that screen now. What stands outside of screens is seen. */
export const ScreenShown = createContext<() => boolean>(() => true);
