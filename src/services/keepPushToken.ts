import { askForPush, isPushPermitted, readPushToken } from '@/platform/pushMessages';
import { localStorageHelper, StorageKeys } from './localStorage';

/** Asks for permission when the app starts, and stores the push token until the user signs out. */
export const keepPushToken = async (): Promise<void> => {
  if (!(await isPushPermitted())) await askForPush();
  if (await localStorageHelper.getItemFromStorage(StorageKeys.FCM_TOKEN)) return;
  const value = await readPushToken();
  if (value) await localStorageHelper.setStorageItem({ key: StorageKeys.FCM_TOKEN, value });
};
