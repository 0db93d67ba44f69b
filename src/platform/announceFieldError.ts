import type { View } from 'react-native';
import { announce } from './announce';

/**
 * Makes the screen reader read the error of the first invalid field, to which the form has scrolled. The focus stays in
 * the field where the user is typing.
 */
export const announceFieldError = (_field: View, error: string): void => announce(error);
