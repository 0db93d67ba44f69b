import { requestCameraPermissionsAsync } from 'expo-image-picker';
import { PermissionsAndroid } from 'react-native';
import { Failure } from '@/utils/Failure';
import { isUpToAndroid9 } from './isAndroid';

/** Shows the phone's own question, unless the user has answered it before. */
export const askPermission = async (what: 'camera' | 'storage'): Promise<boolean> => {
  if (what === 'camera') return (await requestCameraPermissionsAsync()).granted;
  // Newer phones ask nobody, and refuse an app that asks all the same.
  if (!isUpToAndroid9()) return true;
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
};

/** Up to Android 9 no picture is taken and nothing downloaded, and up to Android 10 none is cropped, without it. */
export const storageRefused = () => new Failure('Please allow the app to store files');
