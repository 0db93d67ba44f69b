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

/** Time within which a screen that has come back into view requests its data. */
const COMING_UP_MS = 1000;

const storedToken = (tokenKey: StorageKey = StorageKeys.COMPANY_ACCESS_TOKEN) =>
  localStorageHelper.getItemFromStorage(tokenKey);

/**
 * Asks for a new sign-in or company login when the backend refuses a token. A company's token ends when a new password
 * is set on another phone, and every token ends after a month without use. The question opens over the current screen,
 * and the user returns to that afterwards.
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
   * A user who closes the question without an answer returns to the screen below, which then requests its data and is
   * refused again. The question must not reappear because of that, but only when the user does something that needs the
   * token.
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
    // A company's password does not help a user who is no longer signed in. In that case this request asks them to sign
    // in.
    const { reason } = await dispatch(fetchCompanyList());
    if (!isCompanyOpen(getState())) return;
    const { selectedCompanyName: companyName } = getState().companyLogin;
    if (reason !== reasons.loginEnded) {
      await ask(
        navigationActions.showCompanyPasswordScreen({ companyName }),
        'Your login to this company has ended. Enter its password to go on',
      );
    }
    // Without the password, the home tabs would only show this question again and again.
    const isAtHome = TAB_ROUTES.some((tab) => tab === shownRoute(getState().nav).routeName);
    if (isAtHome && (await storedToken()) === refused) dispatch(switchCompany());
  };

  renewWith(StorageKeys.COMPANY_ACCESS_TOKEN, askForPassword);
  renewWith(StorageKeys.ACCESS_TOKEN, askToSignIn);
};
