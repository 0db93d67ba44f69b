import { ActionTypes } from '@/services/ActionTypes';
import { Refusal } from '@/services/refusal';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import { sinceLastReset } from '@/services/resets';
import type { AppTask } from '@/services/state';
import { companyTask, type Outcome, type Task } from '@/services/task';
import { companiesApi } from './companiesApi';
import { fetchCompanyList } from './companyListActions';

const { ESHOP } = ActionTypes;
const { ESHOP_PATH_NAME } = StorageKeys;

/** The latest turn of the switch while it is on its way, and whether the server has the store open meanwhile. */
let lastTurn: Promise<Outcome> | undefined;
let isOpen: boolean | undefined = false;
let turns = 0;

const storePathName = (pathName: string | null | undefined): Promise<void> =>
  pathName
    ? localStorageHelper.setStorageItem({ key: ESHOP_PATH_NAME, value: pathName })
    : localStorageHelper.removeStorageItems([ESHOP_PATH_NAME]);

export const EshopActions = {
  /**
   * The list of companies knows whether the store is open now: what the phone had stored may be days old, and the answer
   * to a turn of the switch may have got lost. Without the list nobody knows.
   */
  readShopStatus: (): AppTask<Promise<void>> => async (dispatch, getState) => {
    const isCurrent = sinceLastReset('company');
    const formerTurns = turns;
    const isKnown = (await dispatch(fetchCompanyList())).failure === undefined;
    // Whoever has turned the switch meanwhile knows better than a list that was asked for before.
    if (!isCurrent() || turns !== formerTurns) return;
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
   * Shows the new status at once and takes it back when the server does not follow. Turns go out one after the other,
   * so that impatient fingers leave the store as the switch shows it.
   */
  setShopStatus:
    (
      { val, shopName }: { val: boolean; shopName?: string },
      onSuccess?: () => void,
      onFailure?: (message: string) => void,
    ): Task =>
    async (dispatch, getState) => {
      const formerTurn = lastTurn;
      if (!formerTurn) isOpen = getState().eShop.isEnabled;
      turns += 1;
      dispatch({ type: ESHOP.SET_SHOP_STATUS, payload: val });
      const turn = companyTask({
        ask: async (companyId) => {
          await formerTurn;
          await (val ? companiesApi.enableShop({ companyId }) : companiesApi.disableShop({ companyId }));
        },
        done: () => {
          isOpen = val;
          storePathName(val ? shopName : null).catch(() => undefined);
          onSuccess?.();
        },
        failed: (message) => {
          if (turn === lastTurn) dispatch({ type: ESHOP.SET_SHOP_STATUS, payload: isOpen });
          onFailure?.(message);
        },
      });
      lastTurn = turn;
      const outcome = await turn;
      if (turn === lastTurn) lastTurn = undefined;
      return outcome;
    },
};
