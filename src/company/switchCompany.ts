import { navigationActions } from '@/navigation/navigationActions';
import { raisedAlerts } from '@/platform/showAlert';
import type { AppTask } from '@/services/state';
import { companiesActions } from './companiesActions';

/** Leaves the open company for the list of companies. */
export const switchCompany = (): AppTask => (dispatch) => {
  // Another page may have opened another company: what is still asked here is about the former one.
  raisedAlerts.dismissAll();
  // First: the list must know of the switch before it opens, or it opens the old company again.
  dispatch(companiesActions.setSwitchCompany());
  dispatch(navigationActions.showCompaniesListScreen({ fromHome: true }));
};
