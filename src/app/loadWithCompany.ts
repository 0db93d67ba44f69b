import { companiesActions } from '@/company/companiesActions';
import { EshopActions } from '@/company/eShopActions';
import { itemsActions } from '@/items/itemsActions';
import { partyActions } from '@/parties/partyActions';
import { ActionTypes } from '@/services/ActionTypes';
import { reasons } from '@/services/errors';
import { createResetCheck } from '@/services/resets';
import type { Action, AppDispatch, AppTask } from '@/services/state';
import type { Task } from '@/services/task';
import { voucherActions } from '@/vouchers/model/saved/voucherActions';

const { COMPANY_OPENED, UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS } = ActionTypes.companies;

/** Milliseconds until a load that got no reply is repeated. */
const TRY_AGAIN_MS = 3000;

/**
 * Repeats a load until the backend responds. For data whose absence the user would not notice, for example after
 * starting the app on a bad connection.
 */
const loadUntilAnswered =
  (load: () => Task): AppTask<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = createResetCheck('company');
    const { reason } = await dispatch(load());
    if (reason === reasons.noAnswer) {
      setTimeout(() => isCurrent() && dispatch(loadUntilAnswered(load)), TRY_AGAIN_MS);
    }
  };

/** Loads the settings first, because they contain the chosen financial year, which the voucher counts depend on. */
const loadFinancialYear = (): Task => async (dispatch) => {
  const isCurrent = createResetCheck('company');
  const settings = await dispatch(companiesActions.getCompanySettings());
  if (isCurrent()) dispatch(voucherActions.getVoucherList({}));
  return settings;
};

/** Loads what the home tabs and most screens need, except for lists that load themselves. */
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

/**
 * Loads the data of all domains when a company is opened. The code is here in `app`, because no domain knows all the
 * others.
 */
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
