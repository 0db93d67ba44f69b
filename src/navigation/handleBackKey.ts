import { exitApp } from '@/platform/exitApp';
import { handleBack } from './back';
import type { NavigationStore } from './createNavigation';
import { TAB_ROUTES } from './screenList';
import { shownRoute } from './shownRoute';

const CLOSING_THE_APP = new Set<string>([
  'Splash',
  'TnCScreen',
  'OnBoardingScreen',
  'CompanyListScreen',
  'ApprovalWaitingScreen',
  ...TAB_ROUTES,
]);

/** The back key acts on the screen that the user sees, never on a covered one. */
export const handleBackKey = ({ dispatch, getState }: NavigationStore): void => {
  const { id, routeName } = shownRoute(getState().nav);
  handleBack(id, () => {
    if (CLOSING_THE_APP.has(routeName)) return exitApp();
    if (routeName === 'RegisterCompanyBankDetails') return;

    const { nav } = getState();
    dispatch({ type: 'GO_BACK', payload: { id } });
    if (getState().nav === nav) exitApp();
  });
};
