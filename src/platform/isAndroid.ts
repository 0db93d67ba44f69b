import { Platform } from 'react-native';

export const isAndroid = (): boolean => Platform.OS === 'android';

/** Up to Android 9 an app writes among the downloads as among any files, and only if the user lets it. */
export const isUpToAndroid9 = (): boolean => isAndroid() && Number(Platform.Version) < 29;
