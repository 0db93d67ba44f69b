import { announce } from './announce';

/** To be called when the fields of a form have been refused. */
export const showFirstError = (error: string): void => announce(error);
