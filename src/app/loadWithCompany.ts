import { companiesActions } from '@/company/companiesActions';
import { EshopActions } from '@/company/eShopActions';
import { itemsActions } from '@/items/itemsActions';
import { partyActions } from '@/parties/partyActions';
import { ActionTypes } from '@/services/ActionTypes';
import { NETWORK_ERROR } from '@/services/backendService';
import { sinceLastReset } from '@/services/resets';
import type { Action, AppDispatch, AppTask } from '@/services/state';
import { voucherActions } from '@/vouchers/model/saved/voucherActions';

const { COMPANY_OPENED, UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS } = ActionTypes.companies;

/** How long a bad line gets until the settings are asked for again. */
const TRY_AGAIN_MS = 3000;

/**
 * The voucher counts are those of the financial year, which the settings bring. After a start on a bad line they are
 * asked for again: the user may have chosen another year than the present one, and nothing would tell that it is missing.
 */
const loadFinancialYear = (): AppTask<Promise<void>> => async (dispatch) => {
  const isCurrent = sinceLastReset('company');
  const { failure } = await dispatch(companiesActions.getCompanySettings());
  if (!isCurrent()) return;
  dispatch(voucherActions.getVoucherList({}));
  if (failure === NETWORK_ERROR) setTimeout(() => isCurrent() && dispatch(loadFinancialYear()), TRY_AGAIN_MS);
};

/** What the home tabs and most screens work with. */
const loadWorkingData = (): AppTask => (dispatch) => {
  dispatch(loadFinancialYear());
  dispatch(EshopActions.readShopStatus());
  dispatch(companiesActions.getBranches());
  dispatch(itemsActions.getItemGroupListing({}));
  dispatch(itemsActions.getItemCollections({}));
  dispatch(companiesActions.getAlgoliaToken());
  dispatch(companiesActions.getCompanyTrackerList());
  dispatch(partyActions.getPartiesList({}));
  dispatch(itemsActions.getItemsListWithFilter({ itemGroupId: 'all', page: 1 }));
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
