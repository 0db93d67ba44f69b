import { focusFirstError } from './screenFocus.web';

/** To be called when the fields of a form have been refused. Their errors are drawn by then. */
export const showFirstError = (): void => void requestAnimationFrame(focusFirstError);
