import { createContext } from 'react';

/** Whether the user sees the screen that contains a component. Outside of screens this is always true. */
export const ScreenShown = createContext<() => boolean>(() => true);
