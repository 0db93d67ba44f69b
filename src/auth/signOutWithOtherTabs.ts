import { hasUnsavedEntries } from '@/platform/confirmBeforeUnload';
import { onUserChangedElsewhere } from '@/platform/otherPages';
import { raisedAlerts, showAlert } from '@/platform/showAlert';
import { AppStrings } from '@/resources/AppStrings';
import { globalActions } from '@/services/globalActions';
import type { AppTask } from '@/services/state';

/**
 * When the user signs out in one browser tab, all other tabs sign out too. A tab with unsaved entries asks first,
 * because the user can still save them after signing in again.
 */
export const signOutWithOtherTabs = (): AppTask => (dispatch) =>
  onUserChangedElsewhere(() => {
    const leave = () => dispatch(globalActions.logout());
    if (!hasUnsavedEntries()) return leave();
    raisedAlerts.dismissAll();
    showAlert(AppStrings.leaveForm, AppStrings.signedOutElsewhere, [
      { text: AppStrings.no },
      { text: AppStrings.yes, onPress: leave },
    ]);
  });
