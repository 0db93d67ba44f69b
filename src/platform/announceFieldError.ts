import type { View } from 'react-native';
import { announce } from './announce';

/**
 * Has the screen reader read out the error of the field to which a refused form scrolls. The focus stays where the user
 * is typing.
 */
export const announceFieldError = (_field: View, error: string): void => announce(error);
