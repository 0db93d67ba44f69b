import { retry } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import { isMainApp } from '@/resources/environment';
import { NETWORK_ERROR } from '@/services/waiting';
import { globalActions } from '@/services/globalActions';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppTask } from '@/services/state';
import { signInApi } from './signInApi';

/**
 * Empties the device store and the state; `Splash` then leads to the sign-in screen. When the store cannot be
 * emptied, the user stays signed in and `onFailure` is told, so that nobody hands on a phone that is not signed out.
 */
export const signOut =
  (onFailure: () => void): AppTask<Promise<void>> =>
  async (dispatch) => {
    let token: string | null;
    try {
      token = await localStorageHelper.getItemFromStorage(StorageKeys.ACCESS_TOKEN);
      await localStorageHelper.clearStorage();
    } catch {
      onFailure();
      return;
    }
    // The write is not waited for: `Splash` reads it three seconds later.
    localStorageHelper
      .setStorageItem({ key: StorageKeys.FIRST_TIME_LOGIN, value: AppStrings.false })
      .catch(() => undefined);
    dispatch(globalActions.logout());
    if (token && isMainApp()) void endOnServer(token);
  };

/** Nobody waits for it. A token that the server never hears of again ends by itself. */
const endOnServer = (token: string): Promise<unknown> =>
  retry(() => signInApi.signOut(token), {
    retries: 5,
    delay: (attempt) => 1000 * 4 ** attempt,
    shouldRetry: (failure) => failure === NETWORK_ERROR,
  }).catch(() => undefined);
