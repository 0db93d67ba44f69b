import { signOut } from '@/auth/signOut';
import { switchCompany } from '@/company/switchCompany';
import { isCompanyOpen } from '@/navigation/isCompanyOpen';
import { navigationActions } from '@/navigation/navigationActions';
import { routeBelow } from '@/navigation/routeBelow';
import { TAB_ROUTES } from '@/navigation/screenList';
import { shownRoute } from '@/navigation/shownRoute';
import { renewTokenWith } from '@/services/http';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import { showMessageInView } from '@/ui/feedback/TopMessageBar';
import type { Store } from './followNotifications';

const storedToken = () => localStorageHelper.getItemFromStorage(StorageKeys.COMPANY_ACCESS_TOKEN);

/**
 * Leads on when the server refuses a token. A company's ends when a new password is set on another phone: its password
 * screen opens over whatever the user is at. Without a user's token there is nothing left but to sign in.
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

  const askForPassword = async () => {
    const refused = await storedToken();
    if (!isCompanyOpen(getState())) return;
    const { selectedCompanyName: companyName } = getState().companyLogin;
    dispatch(navigationActions.showCompanyPasswordScreen({ companyName }));
    showMessageInView('Your login to this company has ended. Enter its password to go on');
    await closed(shownRoute(getState().nav).id);
    // Without the password the home tabs show nothing but this question, again and again.
    const isAtHome = TAB_ROUTES.some((tab) => tab === shownRoute(getState().nav).routeName);
    if (isAtHome && (await storedToken()) === refused) dispatch(switchCompany());
  };

  renewTokenWith(StorageKeys.COMPANY_ACCESS_TOKEN, askForPassword);
  renewTokenWith(StorageKeys.ACCESS_TOKEN, () => dispatch(signOut(() => undefined)));
};
