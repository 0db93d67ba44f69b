import { createContext } from 'react';

/** Whether the window that contains a field has finished opening. Dialogs have a window of their own. */
export const WindowShown = createContext(true);
