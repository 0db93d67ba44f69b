import { requestCameraPermissionsAsync } from 'expo-image-picker';
import { PermissionsAndroid, Platform } from 'react-native';

/** From Android 10 on an app may add to the downloads without asking, and one that asks all the same is refused. */
const needsStoragePermission = () => Platform.OS === 'android' && Number(Platform.Version) < 29;

/** Shows the phone's own question, unless the user has answered it before. */
export const askPermission = async (what: 'camera' | 'storage'): Promise<boolean> => {
  if (what === 'camera') return (await requestCameraPermissionsAsync()).granted;
  if (!needsStoragePermission()) return true;
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
};
