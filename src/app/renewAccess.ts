import { signOut } from '@/auth/signOut';
import { fetchCompanyList } from '@/company/companyListActions';
import { switchCompany } from '@/company/switchCompany';
import { isCompanyOpen } from '@/navigation/isCompanyOpen';
import { navigationActions } from '@/navigation/navigationActions';
import { routeBelow } from '@/navigation/routeBelow';
import { TAB_ROUTES } from '@/navigation/screenList';
import { shownRoute } from '@/navigation/shownRoute';
import { LOGIN_ENDED } from '@/services/errors';
import { renewTokenWith } from '@/services/http';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import type { Action } from '@/services/state';
import type { Store } from './followNotifications';

const storedToken = () => localStorageHelper.getItemFromStorage(StorageKeys.COMPANY_ACCESS_TOKEN);

/**
 * Leads on when the server refuses a token: a company's ends when a new password is set on another phone, all end after a
 * month of rest. What is asked then opens over whatever the user is at, and gives way to it again.
 */
export const renewAccess = ({ dispatch, getState, subscribe }: Store): void => {
  const closed = (id: string) =>
    new Promise<void>((goOn) => {
      const unsubscribe = subscribe(() => {
        if (routeBelow(getState().nav, id)) return;
        unsubscribe();
        goOn();
      });
    });

  const ask = (opening: Action, message: string) => {
    dispatch(opening);
    showMessageInView(message);
    return closed(shownRoute(getState().nav).id);
  };

  const askToSignIn = async () => {
    if (!isCompanyOpen(getState())) return dispatch(signOut(() => undefined));
    await ask(
      navigationActions.showMobileSignInScreen({ enableBackButton: true }),
      'You have been signed out. Sign in again to go on',
    );
  };

  const askForPassword = async () => {
    const refused = await storedToken();
    // No password opens a company to whoever is not signed in any more: this asks them to sign in.
    const { failure } = await dispatch(fetchCompanyList());
    if (!isCompanyOpen(getState())) return;
    const { selectedCompanyName: companyName } = getState().companyLogin;
    if (failure !== LOGIN_ENDED) {
      await ask(
        navigationActions.showCompanyPasswordScreen({ companyName }),
        'Your login to this company has ended. Enter its password to go on',
      );
    }
    // Without the password the home tabs show nothing but this question, again and again.
    const isAtHome = TAB_ROUTES.some((tab) => tab === shownRoute(getState().nav).routeName);
    if (isAtHome && (await storedToken()) === refused) dispatch(switchCompany());
  };

  renewTokenWith(StorageKeys.COMPANY_ACCESS_TOKEN, askForPassword);
  renewTokenWith(StorageKeys.ACCESS_TOKEN, askToSignIn);
};
