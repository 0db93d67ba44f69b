import {
  AuthorizationStatus,
  getInitialNotification,
  getMessaging,
  getToken,
  hasPermission,
  onNotificationOpenedApp,
  requestPermission,
} from '@react-native-firebase/messaging';
import { PermissionsAndroid, Platform } from 'react-native';

/** What a message carries beside the text that the phone shows. */
export type MessageData = Record<string, unknown>;

/** From Android 13 on the phone asks the user, and the messaging service leaves that to the app. */
const asksByItself = () => Platform.OS === 'android' && Number(Platform.Version) >= 33;

/** Throughout, a build without a Firebase configuration throws: it has no push messages. */
export const isPushPermitted = async (): Promise<boolean> => {
  const status = await hasPermission(getMessaging());
  return status === AuthorizationStatus.AUTHORIZED || status === AuthorizationStatus.PROVISIONAL;
};

export const askForPush = async (): Promise<void> => {
  if (asksByItself()) await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS);
  else await requestPermission(getMessaging());
};

/** Names this installation to the messaging service. */
export const readPushToken = async (): Promise<string> => getToken(getMessaging());

/** Hears which notifications the user taps, the one that has started the app included. */
export const onNotificationTap = async (answer: (data: MessageData) => void): Promise<void> => {
  const messaging = getMessaging();
  onNotificationOpenedApp(messaging, ({ data = {} }) => answer(data));
  const first = await getInitialNotification(messaging);
  if (first) answer(first.data ?? {});
};
