import { createContext } from 'react';

/** Whether the user sees the screen that a component stands in. Outside of screens the answer is always yes. */
export const ScreenShown = createContext<() => boolean>(() => true);
