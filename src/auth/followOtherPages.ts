import { switchCompany } from '@/company/switchCompany';
import { isCompanyOpen } from '@/navigation/isCompanyOpen';
import { onStoredElsewhere } from '@/platform/otherPages';
import { globalActions } from '@/services/globalActions';
import { StorageKeys } from '@/services/localStorage';
import type { AppTask } from '@/services/state';

/**
 * A browser may show the app in several pages, which share one store. When another page opens a company or changes
 * the user, this one leaves its own: it would show one company and write into the books of the other.
 */
export const followOtherPages = (): AppTask => (dispatch, getState) =>
  onStoredElsewhere((key) => {
    if (key === StorageKeys.USER_ID) dispatch(globalActions.logout());
    else if (key === StorageKeys.SELECTED_COMPANY_ID && isCompanyOpen(getState())) dispatch(switchCompany());
  });
