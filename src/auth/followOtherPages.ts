import { isPageHeld } from '@/platform/holdPage';
import { onOtherUser } from '@/platform/otherPages';
import { raisedAlerts, showAlert } from '@/platform/showAlert';
import { AppStrings } from '@/resources/AppStrings';
import { globalActions } from '@/services/globalActions';
import type { AppTask } from '@/services/state';

/**
 * A browser may show the app in several pages. Who signs out on one has signed out on all, but what is half written there
 * is not thrown away unasked: it can be saved by signing in again.
 */
export const followOtherPages = (): AppTask => (dispatch) =>
  onOtherUser(() => {
    const leave = () => dispatch(globalActions.logout());
    if (!isPageHeld()) return leave();
    raisedAlerts.dismissAll();
    showAlert(AppStrings.leaveForm, AppStrings.signedOutElsewhere, [
      { text: AppStrings.no },
      { text: AppStrings.yes, onPress: leave },
    ]);
  });
