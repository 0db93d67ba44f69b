import type { View } from 'react-native';
import { focusInto } from './screenFocus.web';

/** A field is read out with its error when it gets the focus. In a browser a view is its element. */
export const tellRefusal = (field: View, _error: string): void => focusInto(field as unknown as HTMLElement);
