import type { View } from 'react-native';
import { focusInto } from './screenFocus.web';

/**
 * Focuses the field, so that a screen reader reads it out with its error. The ref of a view holds its DOM element here.
 */
export const announceFieldError = (field: View, _error: string): void => focusInto(field as unknown as HTMLElement);
