import { navigationActions } from '@/navigation/navigationActions';
import type { AppTask } from '@/services/state';
import { companiesActions } from './companiesActions';

/** Leaves the open company and shows the list of companies. */
export const switchCompany = (): AppTask => (dispatch) => {
  // This has to come first. Otherwise the company list would reopen the old company as soon as it is shown.
  dispatch(companiesActions.setSwitchCompany());
  dispatch(navigationActions.showCompaniesListScreen({ fromHome: true }));
};
