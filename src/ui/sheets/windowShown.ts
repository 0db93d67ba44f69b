import { createContext } from 'react';

/** Whether the window around a field has come up, which may be one of its own as in a dialog. */
export const WindowShown = createContext(true);
