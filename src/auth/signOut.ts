import { AppStrings } from '@/resources/AppStrings';
import { globalActions } from '@/services/globalActions';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppTask } from '@/services/state';

/**
 * Empties the device store and the state; `Splash` then leads to the sign-in screen. When the store cannot be
 * emptied, the user stays signed in and `onFailure` is told, so that nobody hands on a phone that is not signed out.
 */
export const signOut =
  (onFailure: () => void): AppTask<Promise<void>> =>
  async (dispatch) => {
    try {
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
  };
