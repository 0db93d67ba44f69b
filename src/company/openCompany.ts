import { ActionTypes } from '@/services/ActionTypes';
import { closeScreenOpenedBy } from '@/navigation/closeScreenOpenedBy';
import { navigationActions } from '@/navigation/navigationActions';
import { AppStrings } from '@/resources/AppStrings';
import { globalActions } from '@/services/globalActions';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppTask } from '@/services/state';
import { setSelectedCompanyData } from './companyListActions';
import type { SelectedCompanyData } from './types';

/** The company's token, and whether the user wants to stay logged in. */
interface Login {
  token: string;
  preserved: boolean;
}

interface OpenCompanyOptions {
  company: SelectedCompanyData;
  /** The path name of the company's online store. Absent while the store is closed. */
  eShopPathName?: string | null;
  /** Absent when the company is reopened: its stored token is kept. */
  login?: Login;
  /** Go back to the first screen of the current stack instead of opening the home screen. */
  canPopStack?: boolean;
}

const { ESHOP } = ActionTypes;

/**
 * The only way to open a company: after a password login, at app start, from the company list, with a new password, or
 * after registration. All stored keys change in one write, so that the next start never finds a mixture of two
 * companies. Then the old company's data is cleared, the new one's data starts to load, and the home tabs open.
 */
export const openCompany =
  ({ company, eShopPathName, login, canPopStack }: OpenCompanyOptions): AppTask<Promise<void>> =>
  async (dispatch) => {
    await storeKeys({ company, eShopPathName, login });
    dispatch(globalActions.clearCompanyRelatedData());
    dispatch(setSelectedCompanyData(company));
    dispatch({ type: ESHOP.SET_SHOP_STATUS, payload: Boolean(eShopPathName) });
    // This starts to load the company's data. Opening the home screen empties some slices, but the replies only arrive
    // after that.
    dispatch({ type: ActionTypes.companies.COMPANY_OPENED });
    dispatch(navigationActions.showHomeScreen(canPopStack));
  };

/**
 * Returns to the open company after its token had expired and the user has entered the password. Closes the password
 * screen and everything above it. What the user was entering below it stays.
 */
export const returnToCompany =
  (login: Login): AppTask<Promise<void>> =>
  async (dispatch, getState) => {
    await localStorageHelper.setStorageItems(keysOf(login));
    const { selectedCompanyName: companyName } = getState().companyLogin;
    dispatch(closeScreenOpenedBy(navigationActions.showCompanyPasswordScreen({ companyName })));
  };

const keysOf = ({ token, preserved }: Login) => ({
  [StorageKeys.COMPANY_ACCESS_TOKEN]: token,
  [StorageKeys.COMPANY_PRESERVED]: preserved ? AppStrings.true : AppStrings.false,
});

const storeKeys = async ({ company, eShopPathName, login }: OpenCompanyOptions): Promise<void> => {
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
