import { navigationActions } from '@/navigation/navigationActions';
import { routeBelow } from '@/navigation/routeBelow';
import type { Navigation } from '@/navigation/types';
import { exitApp } from '@/platform/exitApp';
import type { AppTask } from '@/services/state';

/**
 * Back from the sign-in screen. `Splash` must not come up again, since it leads on only after a start or a sign-out;
 * and whoever has come for a forgotten company password returns to the companies.
 */
export const leaveSignIn =
  (navigation: Pick<Navigation, 'state' | 'goBack'>): AppTask =>
  (dispatch, getState) => {
    const { nav, companyLogin } = getState();
    const below = routeBelow(nav, navigation.state.id);
    if (companyLogin.forgotCompanyPassword && below !== 'CompanyPasswordEntry') {
      dispatch(navigationActions.showCompaniesListScreen());
    } else if (below === undefined || below === 'Splash') exitApp();
    else navigation.goBack();
  };
