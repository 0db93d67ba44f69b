import { navigationActions } from '@/navigation/navigationActions';
import { openCompany } from '@/company/openCompany';
import type { SelectedCompanyData } from '@/company/types';
import { crashReporter } from '@/platform/crashReporter';
import { beginPage } from '@/platform/otherPages';
import { AppStrings } from '@/resources/AppStrings';
import { isMainApp } from '@/resources/environment';
import { localStorageHelper, removeLeftoverTokens, StorageKeys } from '@/services/localStorage';
import type { AppTask } from '@/services/state';

/** Opens the first screen after a start, depending on what the device has stored. */
export const leaveSplash = (): AppTask<Promise<void>> => async (dispatch) => {
  beginPage();
  const stored = await localStorageHelper.getItemsFromStorage([StorageKeys.PHONE, StorageKeys.FIRST_TIME_LOGIN]);
  if (!stored.PHONE) {
    await removeLeftoverTokens();
    dispatch(
      stored.FIRST_TIME_LOGIN === null
        ? navigationActions.showTnC()
        : navigationActions.showMobileSignInScreen({ isKnownUser: false }),
    );
  } else if (isMainApp()) await dispatch(reopenCompany());
  else dispatch(navigationActions.showPartyAppPartiesListingScreen());
};

/** Reopens the last company if the user has chosen to stay logged in. Otherwise opens the list of companies. */
const reopenCompany = (): AppTask<Promise<void>> => async (dispatch) => {
  const stored = await localStorageHelper.getItemsFromStorage([
    StorageKeys.SELECTED_COMPANY_ID,
    StorageKeys.COMPANY_PRESERVED,
    StorageKeys.ESHOP_PATH_NAME,
    StorageKeys.SELECTED_COMPANY_DATA,
    StorageKeys.USER_ID,
  ]);
  const userId = stored.USER_ID ?? '';
  const companyId = stored.SELECTED_COMPANY_ID ?? '';
  crashReporter.setUser(userId, { iUserId: userId, 'iCompany Id': companyId });

  const isPreserved = stored.COMPANY_PRESERVED === AppStrings.true;
  // A user who did not want to stay logged in must not leave a valid token behind.
  if (!isPreserved) await localStorageHelper.removeStorageItems([StorageKeys.COMPANY_ACCESS_TOKEN]);

  const company = isPreserved && companyId ? readCompany(stored.SELECTED_COMPANY_DATA) : undefined;
  if (company) await dispatch(openCompany({ company, eShopPathName: stored.ESHOP_PATH_NAME }));
  else dispatch(navigationActions.showCompaniesListScreen());
};

const readCompany = (text: string | null): SelectedCompanyData | undefined => {
  try {
    const company = JSON.parse(text ?? 'null') as SelectedCompanyData | null;
    return company?.id ? company : undefined;
  } catch {
    return undefined;
  }
};
