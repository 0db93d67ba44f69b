import { signOut } from '@/auth/signOut';
import { isCompanyOpen } from '@/navigation/isCompanyOpen';
import { navigationActions } from '@/navigation/navigationActions';
import { routeBelow } from '@/navigation/routeBelow';
import { shownRoute } from '@/navigation/shownRoute';
import { renewTokenWith } from '@/services/http';
import { StorageKeys } from '@/services/localStorage';
import type { Store } from './followNotifications';

/**
 * Leads on when the server refuses a token. A company's ends when a new password is set on another phone: its password
 * screen opens over whatever the user is at. Without a user's token there is nothing left but to sign in.
 */
export const renewAccess = ({ dispatch, getState, subscribe }: Store): void => {
  const askForPassword = () =>
    new Promise<void>((goOn) => {
      if (!isCompanyOpen(getState())) return goOn();
      const { selectedCompanyName: companyName } = getState().companyLogin;
      dispatch(navigationActions.showCompanyPasswordScreen({ companyName }));
      const { id } = shownRoute(getState().nav);
      const unsubscribe = subscribe(() => {
        if (routeBelow(getState().nav, id)) return;
        unsubscribe();
        goOn();
      });
    });

  renewTokenWith(StorageKeys.COMPANY_ACCESS_TOKEN, askForPassword);
  renewTokenWith(StorageKeys.ACCESS_TOKEN, () => dispatch(signOut(() => undefined)));
};
