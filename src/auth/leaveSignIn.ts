import { navigationActions } from '@/navigation/navigationActions';
import { routeBelow } from '@/navigation/routeBelow';
import type { Navigation } from '@/navigation/types';
import { exitApp } from '@/platform/exitApp';
import type { AppTask } from '@/services/state';

/**
 * Goes back from the sign-in screen. Closes the app if only `Splash` is left below, because that screen would stay open
 * forever. A user who came to reset a company password returns to the password screen or, if that is not directly
 * below, to the list of companies.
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
