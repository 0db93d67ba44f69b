import { requestCameraPermissionsAsync } from 'expo-image-picker';
import { PermissionsAndroid } from 'react-native';
import { UserFacingError } from '@/utils/UserFacingError';
import { isUpToAndroid9 } from './isAndroid';

/** Shows the phone's permission dialog, unless the user has already answered it. */
export const askPermission = async (what: 'camera' | 'storage'): Promise<boolean> => {
  if (what === 'camera') return (await requestCameraPermissionsAsync()).granted;
  // Newer Android versions need no storage permission, and deny it to apps that still ask.
  if (!isUpToAndroid9()) return true;
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
};

/**
 * Without the storage permission, Android up to 9 can neither take pictures nor download files, and Android up to 10
 * cannot crop pictures.
 */
export const storageRefused = () => new UserFacingError('Please allow the app to store files');
