import { Platform } from 'react-native';

export const isAndroid = (): boolean => Platform.OS === 'android';

/** Up to Android 9, apps write to the Downloads folder like to any other, and need the user's permission for it. */
export const isUpToAndroid9 = (): boolean => isAndroid() && Number(Platform.Version) < 29;
