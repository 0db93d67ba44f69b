import { navigationActions } from '@/navigation/navigationActions';
import type { AppTask } from '@/services/state';
import { companiesActions } from './companiesActions';

/** Leaves the open company for the list of companies. */
export const switchCompany = (): AppTask => (dispatch) => {
  // Comes first. Otherwise the company list would reopen the old company as soon as it is shown.
  dispatch(companiesActions.setSwitchCompany());
  dispatch(navigationActions.showCompaniesListScreen({ fromHome: true }));
};
