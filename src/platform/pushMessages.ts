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

/** The data of a message, besides the text that the phone shows. */
export type MessageData = Record<string, unknown>;

/** Since Android 13 the user has to permit notifications, and the app has to ask: the messaging library does not. */
const needsNotificationPermission = () => Platform.OS === 'android' && Number(Platform.Version) >= 33;

/** Like most functions here, it throws in a build without a Firebase configuration, which has no push messages. */
export const isPushPermitted = async (): Promise<boolean> => {
  const status = await hasPermission(getMessaging());
  return status === AuthorizationStatus.AUTHORIZED || status === AuthorizationStatus.PROVISIONAL;
};

export const askForPush = async (): Promise<void> => {
  if (needsNotificationPermission())
    await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS);
  else await requestPermission(getMessaging());
};

/** Identifies this installation to the messaging service. */
export const readPushToken = async (): Promise<string> => getToken(getMessaging());

/** Calls back for every notification that the user taps, including the one that has started the app. */
export const onNotificationTap = async (answer: (data: MessageData) => void): Promise<void> => {
  const messaging = getMessaging();
  onNotificationOpenedApp(messaging, ({ data = {} }) => answer(data));
  const first = await getInitialNotification(messaging);
  if (first) answer(first.data ?? {});
};
