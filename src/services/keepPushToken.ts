import { askForPush, isPushPermitted, readPushToken } from '@/platform/pushMessages';
import { localStorageHelper, StorageKeys } from './localStorage';

/** Asks the user once the app starts, and keeps the token until the sign-out empties the store. */
export const keepPushToken = async (): Promise<void> => {
  if (!(await isPushPermitted())) await askForPush();
  if (await localStorageHelper.getItemFromStorage(StorageKeys.FCM_TOKEN)) return;
  const value = await readPushToken();
  if (value) await localStorageHelper.setStorageItem({ key: StorageKeys.FCM_TOKEN, value });
};
