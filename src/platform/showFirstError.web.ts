import { focusFirstError } from './screenFocus.web';

/** The errors are drawn by the next frame, and read out with their fields. */
export const showFirstError = (_error: string): void => void requestAnimationFrame(focusFirstError);
