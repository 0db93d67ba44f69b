import { navigationActions } from '@/navigation/navigationActions';
import type { AppTask } from '@/services/state';
import { companiesActions } from './companiesActions';

/** Leaves the open company for the list of companies. */
export const switchCompany = (): AppTask => (dispatch) => {
  // First: the list must know of the switch before it opens, or it opens the old company again.
  dispatch(companiesActions.setSwitchCompany());
  dispatch(navigationActions.showCompaniesListScreen({ fromHome: true }));
};
