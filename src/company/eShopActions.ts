import { ActionTypes } from '@/app/navigation/ActionTypes';
import { Refusal } from '@/services/refusal';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppTask } from '@/services/state';
import { companyTask } from '@/services/task';
import { companiesApi } from './companiesApi';

const { ESHOP } = ActionTypes;
const { ESHOP_PATH_NAME } = StorageKeys;

/** Turning the switch again makes an older request meaningless, whatever becomes of it. */
let turns = 0;

const storePathName = (pathName: string | null | undefined): Promise<void> =>
  pathName
    ? localStorageHelper.setStorageItem({ key: ESHOP_PATH_NAME, value: pathName })
    : localStorageHelper.removeStorageItems([ESHOP_PATH_NAME]);

export const EshopActions = {
  createEShop:
    (
      { shopName }: { shopName: string },
      onSuccess?: () => void,
      onFailure?: (message: string) => void,
    ): AppTask<Promise<void>> =>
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

  /** Shows the new status at once and takes it back when the server does not follow. */
  setShopStatus:
    (
      { val, shopName }: { val: boolean; shopName?: string },
      onSuccess?: () => void,
      onFailure?: (message: string) => void,
    ): AppTask<Promise<void>> =>
    async (dispatch, getState) => {
      turns += 1;
      const turn = turns;
      const wasEnabled = getState().eShop.isEnabled;
      let formerPathName: string | null | undefined;
      dispatch({ type: ESHOP.SET_SHOP_STATUS, payload: val });
      await companyTask({
        ask: async (companyId) => {
          formerPathName = await localStorageHelper.getItemFromStorage(ESHOP_PATH_NAME);
          await storePathName(val ? shopName : null);
          await (val ? companiesApi.enableShop({ companyId }) : companiesApi.disableShop({ companyId }));
        },
        done: () => onSuccess?.(),
        failed: (message) => {
          if (turn === turns) {
            dispatch({ type: ESHOP.SET_SHOP_STATUS, payload: wasEnabled });
            storePathName(formerPathName).catch(() => undefined);
          }
          onFailure?.(message);
        },
      });
    },
};
