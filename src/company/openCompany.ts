import { ActionTypes } from '@/services/ActionTypes';
import { closeOpened } from '@/navigation/closeOpened';
import { navigationActions } from '@/navigation/navigationActions';
import { AppStrings } from '@/resources/AppStrings';
import { globalActions } from '@/services/globalActions';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppTask } from '@/services/state';
import { setSelectedCompanyData } from './companyListActions';
import type { SelectedCompanyData } from './types';

/** What the server and the user have just given. */
interface Login {
  token: string;
  preserved: boolean;
}

interface Opening {
  company: SelectedCompanyData;
  /** The path name of the company's online store while it is open. */
  eShopPathName?: string | null;
  /** Without it the company was open before and its keys stay. */
  login?: Login;
  /** Back to the first screen of the shown stack in place of the home side. */
  canPopStack?: boolean;
}

const { ESHOP } = ActionTypes;

/**
 * The one way into a company: password, restore at the start, reopening from the list, new password and
 * registration all end here. All stored keys change in one write, so that no start finds a mixture of two
 * companies; then the old company's data goes, the new one's loads start and the home tabs open over them.
 */
export const openCompany =
  ({ company, eShopPathName, login, canPopStack }: Opening): AppTask<Promise<void>> =>
  async (dispatch) => {
    await storeKeys({ company, eShopPathName, login });
    dispatch(globalActions.clearCompanyRelatedData());
    dispatch(setSelectedCompanyData(company));
    dispatch({ type: ESHOP.SET_SHOP_STATUS, payload: Boolean(eShopPathName) });
    // The loads wait for their replies, so Home, which empties some slices, still comes before them.
    dispatch({ type: ActionTypes.companies.COMPANY_OPENED });
    dispatch(navigationActions.showHomeScreen(canPopStack));
  };

/**
 * The company is open, but its token had ended. The password screen goes with all that lies over it, and what is being
 * composed below stays as it is.
 */
export const returnToCompany =
  (login: Login): AppTask<Promise<void>> =>
  async (dispatch, getState) => {
    await localStorageHelper.setStorageItems(keysOf(login));
    const { selectedCompanyName: companyName } = getState().companyLogin;
    dispatch(closeOpened(navigationActions.showCompanyPasswordScreen({ companyName })));
  };

const keysOf = ({ token, preserved }: Login) => ({
  [StorageKeys.COMPANY_ACCESS_TOKEN]: token,
  [StorageKeys.COMPANY_PRESERVED]: preserved ? AppStrings.true : AppStrings.false,
});

const storeKeys = async ({ company, eShopPathName, login }: Opening): Promise<void> => {
  const { id, primaryBranchId, name, address } = company;
  if (!eShopPathName) await localStorageHelper.removeStorageItems([StorageKeys.ESHOP_PATH_NAME]);
  await localStorageHelper.setStorageItems({
    ...(login && keysOf(login)),
    ...(eShopPathName && { [StorageKeys.ESHOP_PATH_NAME]: eShopPathName }),
    [StorageKeys.SELECTED_COMPANY_ID]: id,
    [StorageKeys.SELECTED_COMPANY_BRANCH_ID]: primaryBranchId ?? '',
    [StorageKeys.SELECTED_COMPANY_DATA]: JSON.stringify({ id, primaryBranchId, name, address }),
  });
};
