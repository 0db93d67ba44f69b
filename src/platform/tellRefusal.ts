import type { View } from 'react-native';
import { announce } from './announce';

/** For those who do not see which field a refused form leads to. Who is typing goes on where they are. */
export const tellRefusal = (_field: View, error: string): void => announce(error);
