import { retry } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import { isMainApp } from '@/resources/environment';
import { NETWORK_ERROR } from '@/services/waiting';
import { globalActions } from '@/services/globalActions';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppTask } from '@/services/state';
import { signInApi } from './signInApi';

/**
 * Clears the device's storage and the store. `Splash` then opens the sign-in screen. If the storage cannot be cleared,
 * the user stays signed in, and `onFailure` has to tell them: they may be about to hand on the phone.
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
    // Not awaited, as `Splash` only reads this three seconds later.
    localStorageHelper
      .setStorageItem({ key: StorageKeys.FIRST_TIME_LOGIN, value: AppStrings.false })
      .catch(() => undefined);
    dispatch(globalActions.logout());
    if (token && isMainApp()) void revokeToken(token);
  };

/** Invalidates the token in the background. If no request reaches the backend, the token expires by itself. */
const revokeToken = (token: string): Promise<unknown> =>
  retry(() => signInApi.signOut(token), {
    retries: 5,
    delay: (attempt) => 1000 * 4 ** attempt,
    shouldRetry: (failure) => failure === NETWORK_ERROR,
  }).catch(() => undefined);
