import { companiesActions } from '@/company/companiesActions';
import { EshopActions } from '@/company/eShopActions';
import { itemsActions } from '@/items/itemsActions';
import { partyActions } from '@/parties/partyActions';
import { ActionTypes } from '@/services/ActionTypes';
import { reasons } from '@/services/errors';
import { sinceLastReset } from '@/services/resets';
import type { Action, AppDispatch, AppTask } from '@/services/state';
import type { Task } from '@/services/task';
import { voucherActions } from '@/vouchers/model/saved/voucherActions';

const { COMPANY_OPENED, UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS } = ActionTypes.companies;

/** How long a bad line gets until it is asked again. */
const TRY_AGAIN_MS = 3000;

/** For what nothing would tell the user that it is missing after a start on a bad line. */
const loadUntilAnswered =
  (load: () => Task): AppTask<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = sinceLastReset('company');
    const { reason } = await dispatch(load());
    if (reason === reasons.noAnswer) {
      setTimeout(() => isCurrent() && dispatch(loadUntilAnswered(load)), TRY_AGAIN_MS);
    }
  };

/**
 * The voucher counts are those of the financial year, which the settings bring: the user may have chosen another year
 * than the present one.
 */
const loadFinancialYear = (): Task => async (dispatch) => {
  const isCurrent = sinceLastReset('company');
  const settings = await dispatch(companiesActions.getCompanySettings());
  if (isCurrent()) dispatch(voucherActions.getVoucherList({}));
  return settings;
};

/** What the home tabs and most screens work with, but for what the lists on them load themselves. */
const loadWorkingData = (): AppTask => (dispatch) => {
  dispatch(loadUntilAnswered(loadFinancialYear));
  dispatch(EshopActions.readShopStatus());
  dispatch(companiesActions.getBranches());
  dispatch(loadUntilAnswered(() => itemsActions.getItemGroupListing({})));
  dispatch(itemsActions.getItemCollections({}));
  dispatch(companiesActions.getAlgoliaToken());
  dispatch(companiesActions.getCompanyTrackerList());
  dispatch(partyActions.getPartiesList({}));
};

/** The one place where opening a company reaches all domains: they do not know one another's loads. */
export const loadWithCompany =
  ({ dispatch }: { dispatch: AppDispatch }) =>
  (next: (action: unknown) => unknown) =>
  (action: unknown): unknown => {
    const result = next(action);
    const { type } = action as Action;
    if (type === COMPANY_OPENED) dispatch(loadWorkingData());
    if (type === UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS) dispatch(voucherActions.getVoucherList({}));
    return result;
  };
