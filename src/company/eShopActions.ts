import { ActionTypes } from '@/services/ActionTypes';
import { Refusal } from '@/services/refusal';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import { createResetCheck } from '@/services/resets';
import type { AppTask } from '@/services/state';
import { companyTask, type Outcome, type Task } from '@/services/task';
import { companiesApi } from './companiesApi';
import { fetchCompanyList } from './companyListActions';

const { ESHOP } = ActionTypes;
const { ESHOP_PATH_NAME } = StorageKeys;

/**
 * `latestRequest` is the running request to open or close the store, `isOpenOnBackend` the status that the backend
 * confirmed last. The switch returns to it if the request fails.
 */
let latestRequest: Promise<Outcome> | undefined;
let isOpenOnBackend: boolean | undefined = false;
let requestCount = 0;

const storePathName = (pathName: string | null | undefined): Promise<void> =>
  pathName
    ? localStorageHelper.setStorageItem({ key: ESHOP_PATH_NAME, value: pathName })
    : localStorageHelper.removeStorageItems([ESHOP_PATH_NAME]);

export const EshopActions = {
  /**
   * Takes the store's status from the list of companies. The status stored on the phone may be days old, or wrong
   * because the reply to a change got lost. If the list fails to load, the status is unknown.
   */
  readShopStatus: (): AppTask<Promise<void>> => async (dispatch, getState) => {
    const isCurrent = createResetCheck('company');
    const countBefore = requestCount;
    const isKnown = (await dispatch(fetchCompanyList())).failure === undefined;
    // If the user has pressed the switch meanwhile, the list is already out of date.
    if (!isCurrent() || requestCount !== countBefore) return;
    const { companiesList, selectedCompanyId } = getState().companyLogin;
    const company = companiesList.find(({ id }) => id === selectedCompanyId);
    if (isKnown && !company) return;
    dispatch({ type: ESHOP.SET_SHOP_STATUS, payload: isKnown ? Boolean(company?.eShopPathName) : undefined });
    if (isKnown) await storePathName(company?.eShopPathName).catch(() => undefined);
  },

  createEShop:
    ({ shopName }: { shopName: string }, onSuccess?: () => void, onFailure?: (message: string) => void): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => {
          const { success } = await companiesApi.createEshop({ companyId, shopName });
          if (success !== true) throw new Refusal();
        },
        done: () => {
          onSuccess?.();
          dispatch({ type: ESHOP.CREATE_ESHOP, payload: shopName });
        },
        failed: onFailure,
      }),

  /**
   * Shows the new status at once and reverts it if the request fails. Each request waits for the previous one, so that
   * after several quick taps the store ends up as the switch shows.
   */
  setShopStatus:
    (
      { val, shopName }: { val: boolean; shopName?: string },
      onSuccess?: () => void,
      onFailure?: (message: string) => void,
    ): Task =>
    async (dispatch, getState) => {
      const previousRequest = latestRequest;
      if (!previousRequest) isOpenOnBackend = getState().eShop.isEnabled;
      requestCount += 1;
      dispatch({ type: ESHOP.SET_SHOP_STATUS, payload: val });
      const request = companyTask({
        ask: async (companyId) => {
          await previousRequest;
          await (val ? companiesApi.enableShop({ companyId }) : companiesApi.disableShop({ companyId }));
        },
        done: () => {
          isOpenOnBackend = val;
          storePathName(val ? shopName : null).catch(() => undefined);
          onSuccess?.();
        },
        failed: (message) => {
          if (request === latestRequest) dispatch({ type: ESHOP.SET_SHOP_STATUS, payload: isOpenOnBackend });
          onFailure?.(message);
        },
      });
      latestRequest = request;
      const outcome = await request;
      if (request === latestRequest) latestRequest = undefined;
      return outcome;
    },
};
