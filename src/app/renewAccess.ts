import { signOut } from '@/auth/signOut';
import { fetchCompanyList } from '@/company/companyListActions';
import { switchCompany } from '@/company/switchCompany';
import { isCompanyOpen } from '@/navigation/isCompanyOpen';
import { navigationActions } from '@/navigation/navigationActions';
import { routeBelow } from '@/navigation/routeBelow';
import { TAB_ROUTES } from '@/navigation/screenList';
import { shownRoute } from '@/navigation/shownRoute';
import { reasons } from '@/services/errors';
import { renewTokenWith } from '@/services/http';
import { localStorageHelper, type StorageKey, StorageKeys } from '@/services/localStorage';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import type { Action } from '@/services/state';
import type { Store } from './openTappedNotifications';

/** Milliseconds within which a screen requests its data after it has come back into view. */
const COMING_UP_MS = 1000;

const storedToken = (tokenKey: StorageKey = StorageKeys.COMPANY_ACCESS_TOKEN) =>
  localStorageHelper.getItemFromStorage(tokenKey);

/**
 * When the backend refuses a token, asks the user to sign in again or to enter the company's password. All tokens
 * expire after a month without use, and a company's token also when its password is changed on another phone. The form
 * opens over the current screen, to which the user returns afterwards.
 */
export const renewAccess = ({ dispatch, getState, subscribe }: Store): void => {
  const untilClosed = (id: string) =>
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
    return untilClosed(shownRoute(getState().nav).id);
  };

  /**
   * If the user closes the form without completing it, the screen below comes back into view, requests its data and is
   * refused again. That must not open the form again. It opens only when the user does something that needs the token.
   */
  const renewWith = (tokenKey: StorageKey, renew: () => Promise<unknown>) => {
    let returned = { to: '', at: 0 };
    renewTokenWith(tokenKey, async (askedAt = Date.now()) => {
      if (shownRoute(getState().nav).id === returned.to && askedAt < returned.at + COMING_UP_MS) return;
      const refused = await storedToken(tokenKey);
      await renew();
      if ((await storedToken(tokenKey)) === refused) returned = { to: shownRoute(getState().nav).id, at: Date.now() };
    });
  };

  const askToSignIn = async () => {
    if (!isCompanyOpen(getState())) return dispatch(signOut(() => undefined));
    await ask(
      navigationActions.showMobileSignInScreen({ isKnownUser: true }),
      'You have been signed out. Sign in again to go on',
    );
  };

  const askForPassword = async () => {
    const refused = await storedToken();
    // Checks whether the user is still signed in. If not, this request asks them to sign in, because the company's
    // password alone would not help.
    const { reason } = await dispatch(fetchCompanyList());
    if (!isCompanyOpen(getState())) return;
    const { selectedCompanyName: companyName } = getState().companyLogin;
    if (reason !== reasons.loginEnded) {
      await ask(
        navigationActions.showCompanyPasswordScreen({ companyName }),
        'Your login to this company has ended. Enter its password to go on',
      );
    }
    // Without the password, the home tabs would ask for it again and again. So the user goes to the list of companies.
    const isAtHome = TAB_ROUTES.some((tab) => tab === shownRoute(getState().nav).routeName);
    if (isAtHome && (await storedToken()) === refused) dispatch(switchCompany());
  };

  renewWith(StorageKeys.COMPANY_ACCESS_TOKEN, askForPassword);
  renewWith(StorageKeys.ACCESS_TOKEN, askToSignIn);
};
